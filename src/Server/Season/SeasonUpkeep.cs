namespace Gorvash.Server;

/// Moves the player into the season that runs now. Between seasons their record names none.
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
            // Points belong to the season in which they were earned.
            if (before.Id != "") player.Account.Resources[PlayerSeason.PointsId] = 0;

            var finalPoints = running is null ? 0 : new SeasonTrack(running, game).FirstFinalPoints;
            player.Data.SeasonPass = new() { Id = id, StartDate = start, FinalRewardPoints = finalPoints };
            player.Data.QuestGroups.Clear();
            player.Data.Quests.Clear();
        }

        foreach (var reward in running?.rewards ?? []) player.Data.SeasonPass.Rewards.TryAdd(reward, new() { Id = reward });
    }
}
