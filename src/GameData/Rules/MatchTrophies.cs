using Gorvash.Economy;

namespace Gorvash.GameData;

public static class MatchTrophies
{
    /// <summary>What a place pays a hero with so many trophies, or takes from it. The winner's is 0.</summary>
    public static int ByPlace(GorvashGameStaticModel game, int elo, int place, int players) => ByPlace(LeagueOf(game, elo), place, players);

    /// <summary>What walking out on others takes from a hero that would fall to this place by it. It never pays.</summary>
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
