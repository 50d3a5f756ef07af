/*
 * Carries out the player's season pass actions on the server: claiming a reward, buying the
 * premium pass and skipping to the next reward. Each method checks local state through OpenSeason
 * and returns silently if the action isn't possible. Otherwise it sends a call whose success
 * handler logs, notifies the bus and reports to analytics, while a failure is only logged. The
 * call classes below supply the paths, parameters and reply data.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using Newtonsoft.Json;
using static Gorvash.Client.Kernel.ResourceEvent.EType;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Client;

/// <summary>
/// Claims rewards of the season, and buys its premium pass and next rewards. Sends only
/// what the server should accept. Records and balances change only with its reply.
/// </summary>
public sealed class SeasonPassRemoteService(
    SeasonPassEventsSystem seasons,
    PlayerResourcesService resources,
    CallFactory calls,
    ITimeProvider time,
    IAnalyticsProvider analytics,
    IMessageBus bus)
{
    /// <summary>A call sent this close to the end might arrive in the next season.</summary>
    const int ClosingSeconds = 5;

    static readonly string Gems = eResource.GEMS.ToStaticId();

    /// <summary>
    /// Null without an active season or near its end. With an EndDate of 1000, time 994 still
    /// counts as open and 995 doesn't.
    /// </summary>
    SeasonPassEventController? OpenSeason =>
        seasons.CurrentActiveSeasonPass is { } season && time.Time < season.EndDate - ClosingSeconds ? season : null;

    public void ClaimReward(string id)
    {
        if (OpenSeason is not { } season || season.Rewards.FindReward(id) is not { } reward || !season.CanClaimReward(reward)) return;

        // Must be taken before sending: once the reward counts as claimed, PrizesOf returns all
        // its prizes, including a hero or skin that the player already owned.
        var prizes = season.PrizesOf(reward);
        calls.Send<CallClaimSeasonPassReward>(call => call.RewardId = id, _ =>
        {
            Log.Info("#SEASON PASS# Reward claimed " + id);
            bus.Notify(new OnSeasonPassRewardClaimed(prizes, reward.icon));

            analytics.SendGains(SEASON_PASS_CONTEXT, id, prizes);
            analytics.SendEvent(new DesignEvent(id, Categories: [SEASON_PASS_CONTEXT, season.Id, "Claimed"]));
        }, call => Log.Error("ClaimSeasonPassRewardCall failed with code: " + call.ErrorCode));
    }

    public void AsyncUnlockPremium()
    {
        // The pattern fails both for a missing season and for a pass that is already unlocked.
        if (OpenSeason is not { IsPremiumPassUnlocked: false } season || !resources.CanAfford(Gems, season.StaticModel.premiumCost)) return;

        calls.Send<CallUnlockSeasonPassPremium>(fill: null, call =>
        {
            Log.Info("#SEASON PASS# Preium unlocked");
            // A reply without prizes gives an empty list, and the purchase is still announced.
            var prizes = (call.Prizes ?? []).Select(prize => Prize.Resource(prize.Json ?? "", prize.Value));
            bus.Notify(new OnSeasonPassPurchased([.. prizes]));
            // Notified here because SeasonPassEventsSystem compares only the season's run and the
            // next quest date, and so wouldn't notice a change of the premium state.
            bus.Notify(new OnSeasonPassRefreshed());

            analytics.SendEvent(new ResourceEvent(Substraction, SEASON_PASS_CONTEXT, season.Id, season.StaticModel.premiumCost, Gems));
            analytics.SendEvent(new DesignEvent("PremiumPassUnlocked", Categories: [SEASON_PASS_CONTEXT, season.Id]));
        }, LogFailure);
    }

    public void AsyncUnlockNextReward()
    {
        if (OpenSeason is not { } season || !season.Rewards.CanSkip(season.CurrentPoints)) return;

        // A season that names no resource for skipping is paid in gems.
        var resource = season.StaticModel.skipResource ?? Gems;
        var cost = season.StaticModel.skipCost;
        if (!resources.CanAfford(resource, cost)) return;

        calls.Send<CallUnlockNextReward>(fill: null, _ =>
        {
            Log.Info("#SEASON PASS# Next reward unlocked");
            bus.Notify(new OnSeasonPassRefreshed());

            // Uses the points at the time of the reply, not those checked before sending. The id
            // is empty if no reward is found.
            var next = season.Rewards.GetNextRewardToReach(season.CurrentPoints)?.id ?? "";
            analytics.SendEvent(new ResourceEvent(Substraction, SEASON_PASS_CONTEXT, "SkipReward", cost, resource));
            analytics.SendEvent(new DesignEvent(next, Categories: [SEASON_PASS_CONTEXT, season.Id, "Skip"]));
        }, LogFailure);
    }

    /// <summary>
    /// Logs the runtime type's name, so one handler can serve different calls.
    /// </summary>
    static void LogFailure(CallBase call) => Log.Error($"{call.GetType().Name} failed with code: {call.ErrorCode}");
}

sealed class CallRefreshSeasonPass(CallContext context) : CallSessionBinded(context, Wire.RefreshSeasonPass.Path)
{
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class CallUnlockNextReward(CallContext context) : CallSessionBinded(context, Wire.UnlockNextReward.Path);

sealed class CallUnlockSeasonPassPremium(CallContext context) : CallSessionBinded(context, Wire.UnlockPremium.Path)
{
    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[]? Prizes { get; set; }
}

sealed class CallClaimSeasonPassReward(CallContext context) : CallSessionBinded(context, Wire.ClaimSeasonReward.Path)
{
    public string RewardId { set => AddParameter(Wire.ClaimSeasonReward.Id, value); }
}
