namespace Gorvash.Server;

/// Moves the player into the season that runs now. Between seasons their record names none.
sealed class SeasonUpkeep : Upkeep
{
    protected override void Run(Call call, Player player)
    {
        var running = call.Content.Model.seasonPass.Values.FirstOrDefault(
            season => season.startDate <= call.Now && call.Now < season.endDate);
        var id = running?.id ?? "";
        if (player.Data.SeasonPass.Id != id) player.Data.SeasonPass = new() { Id = id };

        foreach (var reward in running?.rewards ?? []) player.Data.SeasonPass.Rewards.TryAdd(reward, new() { Id = reward });
    }
}
