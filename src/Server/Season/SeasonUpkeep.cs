namespace Gorvash.Server;

/// Moves the player into the season that runs now. Between seasons their record names none.
sealed class SeasonUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var game = call.Content.Model;
        var running = game.seasonPass.Values.FirstOrDefault(season => season.StartOfRunAt(call.Now) is not null);
        var id = running?.id ?? "";
        var start = running?.StartOfRunAt(call.Now) ?? 0;

        var before = player.Data.SeasonPass;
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
