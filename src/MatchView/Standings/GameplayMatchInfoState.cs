namespace Gorvash.MatchView;

/// The standings of a match by player number, in the order in which the heroes appeared.
public sealed class GameplayMatchInfoState
{
    public OrderedDictionary<int, CharacterMatchInfoState> CharactersState { get; } = [];

    public CharacterMatchInfoState? GetLocalPlayerState() => CharactersState.Values.FirstOrDefault(state => state.IsPlayerLocal);
}
