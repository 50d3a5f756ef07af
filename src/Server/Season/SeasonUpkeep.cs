namespace Gorvash.Server;

/// <summary>
/// Moves the player into the season that runs now. Between seasons, the id in the player's record is empty. If a wrong clock has taken the
/// player out of a season, that season goes on once the clock is right again.
/// </summary>
sealed class SeasonUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var before = player.Data.SeasonPass;

        // If the clock is set back by up to a day, the player stays in the season, and keeps the points and the pass. If it is set back by
        // more, the player moves to the season of that time.
        var now = before.StartDate - call.Now is > 0 and <= Call.SecondsADay ? before.StartDate : call.Now;
        var running = game.seasonPass.Values.FirstOrDefault(season => season.StartOfRunAt(now) is not null);
        var id = running?.id ?? "";
        var start = running?.StartOfRunAt(now) ?? 0;

        if (before.Id != id || before.StartDate != start)
        {
            var next = LeftSeason.Take(player, id, start) ?? NewSeason();
            if (before.Id != "") LeftSeason.Keep(player);
            Enter(player, next);
        }

        foreach (var reward in running?.rewards ?? []) player.Data.SeasonPass.Rewards.TryAdd(reward, new() { Id = reward });

        LeftSeason NewSeason() => new()
        {
            Pass = new()
            {
                Id = id,
                StartDate = start,
                FinalRewardPoints = running is null ? 0 : new SeasonPassRewardsSubController(running, game).FirstFinalPoints,
            },

            // Points belong to the season in which they were earned. Only points from between two seasons are taken into the next one.
            Points = before.Id == "" ? player.Account.Resources.GetValueOrDefault(PlayerSeason.PointsId) : 0,
            QuestGroups = [],
            Quests = [],
        };
    }

    static void Enter(Player player, LeftSeason season)
    {
        player.Data.SeasonPass = season.Pass;
        player.Account.Resources[PlayerSeason.PointsId] = season.Points;
        Replace(player.Data.QuestGroups, season.QuestGroups);
        Replace(player.Data.Quests, season.Quests);
    }

    static void Replace<T>(Dictionary<string, T> records, Dictionary<string, T> others)
    {
        records.Clear();
        foreach (var (id, record) in others) records.Add(id, record);
    }
}
