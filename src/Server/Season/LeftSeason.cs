namespace Gorvash.Server;

/// <summary>A season as the player has left it. It goes on from there if its run is on again, as after a sign-in while the clock was wrong.</summary>
sealed class LeftSeason
{
    /// <summary>Two, in case the wrong clock went on into another season. More would only grow the file.</summary>
    const int MostKept = 2;

    public required SeasonPassEventDynamicModel Pass { get; init; }
    public required int Points { get; init; }
    public required Dictionary<string, QuestGroupDynamicModel> QuestGroups { get; init; }
    public required Dictionary<string, GorvashQuestDynamicModel> Quests { get; init; }

    /// <summary>Puts away the season that the player is in.</summary>
    public static void Keep(Player player)
    {
        var data = player.Data;
        var seasons = player.Data.LeftSeasons;
        seasons.Add(new LeftSeason
        {
            Pass = data.SeasonPass,
            Points = player.Account.Resources.GetValueOrDefault(PlayerSeason.PointsId),
            QuestGroups = new(data.QuestGroups),
            Quests = new(data.Quests),
        });
        if (seasons.Count > MostKept) seasons.RemoveAt(0);
    }

    /// <summary>None if the player has not been in this run, or too long ago.</summary>
    public static LeftSeason? Take(Player player, string id, int start)
    {
        var season = player.Data.LeftSeasons.Find(left => left.Pass.Id == id && left.Pass.StartDate == start);
        if (season is not null) player.Data.LeftSeasons.Remove(season);
        return season;
    }
}

sealed partial class PlayerData
{
    public List<LeftSeason> LeftSeasons => Private<List<LeftSeason>>("leftSeasons");
}
