namespace Gorvash.Server;

/// <summary>
/// A player's state in a season that the player is no longer in. If the same run of the season is on again, the player continues from
/// there. That happens after a sign-in while the server's clock was wrong.
/// </summary>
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

    /// <summary>Removes and returns the player's state in a run of a season. Null if there is none, or if it is too old.</summary>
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
