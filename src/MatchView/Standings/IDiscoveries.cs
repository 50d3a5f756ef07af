namespace Gorvash.MatchView;

/// The relics and enemies that the player has met in earlier matches. Without an account there are none.
public interface IDiscoveries
{
    /// The id is the relic's or enemy's, followed by "_DISCOVERED".
    bool IsDiscovered(string statisticId);
}
