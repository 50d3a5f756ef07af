using Gorvash.Economy;

namespace Gorvash.GameData;

public static class MatchTrophies
{
    /// <summary>
    /// Returns the trophies that a hero wins with a place, or loses if negative. The winner's place is
    /// 0. `elo` is the hero's trophies before the match.
    /// </summary>
    public static int ByPlace(GorvashGameStaticModel game, int elo, int place, int players) => ByPlace(LeagueOf(game, elo), place, players);

    /// <summary>
    /// Returns the trophies that a hero loses when its player leaves a match with others. `place` is
    /// the one that the hero falls to. Never negative.
    /// </summary>
    public static int PriceOfLeaving(GorvashGameStaticModel game, int elo, int place, int players)
    {
        var league = LeagueOf(game, elo);
        return Math.Max(-ByPlace(league, place, players), league?.leaving_costs ?? 0);
    }

    static int ByPlace(GameEloRangeStaticModel? league, int place, int players)
    {
        var places = players switch { 2 => league?.elo_2_players, 3 => league?.elo_3_players, _ => league?.elo_4_players };
        return places.Row(place);
    }

    static GameEloRangeStaticModel? LeagueOf(GorvashGameStaticModel game, int elo) =>
        game.eloRanges.Values.ElementAtOrDefault(new EloRangesService(game).GetEloRangeIndex(elo));
}
