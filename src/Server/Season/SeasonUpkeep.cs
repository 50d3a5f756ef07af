namespace Gorvash.Server;

/// <summary>
/// Moves the player into the season that runs now. Between seasons their record names none. A season that has been left by a wrong clock
/// goes on once that is right again.
/// </summary>
sealed class SeasonUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var before = player.Data.SeasonPass;

        // A clock that is put back a little must not cost the points and the pass. One that was wrong by more than a day is followed.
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

            // Points belong to the season in which they were earned.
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
