using Gorvash.Economy;

namespace Gorvash.GameData;

public static class MatchTrophies
{
    /// What a place pays a hero with so many trophies, or takes from it. The winner's is 0.
    public static int ByPlace(GorvashGameStaticModel game, int elo, int place, int players)
    {
        var league = game.eloRanges.Values.ElementAtOrDefault(new EloRangesService(game).GetEloRangeIndex(elo));
        var places = players switch { 2 => league?.elo_2_players, 3 => league?.elo_3_players, _ => league?.elo_4_players };
        return places.Row(place);
    }
}
