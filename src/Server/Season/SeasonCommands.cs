using static Gorvash.Economy.SeasonPassErrorCodes;

namespace Gorvash.Server;

/// <summary>The season that a player is in, for the length of one command.</summary>
sealed record PlayerSeason(
    GameSeasonPassEventStaticModel Rules, SeasonPassRewardsSubController Track, SeasonPassEventDynamicModel Record, int Points)
{
    public static readonly string PointsId = eResource.GORVASH_POINTS.ToStaticId();

    public static PlayerSeason Of(Call call, Player player)
    {
        var record = player.Data.SeasonPass;
        var rules = call.Content.Model.GetSeasonPass(record.Id)
            ?? throw new Refusal(SeasonPassErrorCodes.NOT_SEASON_PASS_ACTIVE, "no season is running");
        return new(rules, new SeasonPassRewardsSubController(rules, call.Content.Model), record,
            player.Account.Resources.GetValueOrDefault(PointsId));
    }
}

/// <summary>The upkeep has done the work; this only tells where the player stands.</summary>
sealed class RefreshSeasonPass() : PlayerCommand(Wire.RefreshSeasonPass.Path)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        call.Reply.IncludeAccount();
        call.Reply.Include(Wire.Tables.SeasonPass, Wire.Tables.QuestGroups, Wire.Tables.Quests);
    }
}

sealed class ClaimSeasonReward() : PlayerCommand(Wire.ClaimSeasonReward.Path)
{
    public override void Run(Call call, Player player)
    {
        var (_, track, record, points) = PlayerSeason.Of(call, player);
        var reward = track.FindReward(call.Parameters.Text(Wire.ClaimSeasonReward.Id))
            ?? throw new Refusal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, "the season has no such reward");

        if (reward.IsPremium && !record.IsPremiumPassUnlocked)
            throw new Refusal(REWARD_DOES_NOT_BELONG_TO_SEASON_PASS, "the reward needs the premium pass");
        if (record.Rewards[reward.id].IsClaimed) throw new Refusal(REWARD_ALREADY_CLAIMED, "the reward has been claimed");
        if (points < (reward.IsFinalReward ? record.FinalRewardPoints : reward.points))
            throw new Refusal(NOT_ENOUGH_POINTS, "the reward has not been reached");

        // A final reward that costs no points could be claimed for ever. So it is marked as claimed, like any other.
        if (reward is { IsFinalReward: true, points: > 0 }) record.FinalRewardPoints += reward.points;
        else record.Rewards[reward.id].IsClaimed = true;

        call.Grant(player, reward.Prizes());
    }
}

/// <summary>Sells the points that are missing to the next reward.</summary>
sealed class UnlockNextReward() : PlayerCommand(Wire.UnlockNextReward.Path)
{
    public override void Run(Call call, Player player)
    {
        var (rules, track, _, points) = PlayerSeason.Of(call, player);
        if (!track.CanSkip(points)) throw new Refusal(SeasonPassErrorCodes.ALL_REWARDS_CLAIMED, "there is nothing left to skip to");

        player.Account.Pay(rules.skipResource ?? "", rules.skipCost);
        call.Grant(player, Prize.Resource(PlayerSeason.PointsId, track.GetNextRewardToReachPoints(points) - points));
    }
}

/// <summary>Sells the premium pass, and pays the premium quests that were finished without it.</summary>
sealed class UnlockPremium() : PlayerCommand(Wire.UnlockPremium.Path)
{
    public override void Run(Call call, Player player)
    {
        var season = PlayerSeason.Of(call, player);
        if (season.Record.IsPremiumPassUnlocked)
            throw new Refusal(SeasonPassErrorCodes.PREMIUM_ALREADY_UNLOCKED, "the player has the premium pass");

        player.Account.Pay(eResource.GEMS.ToStaticId(), season.Rules.premiumCost);
        season.Record.IsPremiumPassUnlocked = true;
        call.Reply[Wire.Prizes] = new QuestBook(call, player).PayFinished().Prizes;
    }
}
