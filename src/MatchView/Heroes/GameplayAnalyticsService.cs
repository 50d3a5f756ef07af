using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.MatchView;

/// <summary>Reports the relics that players buy, but not those of bots. `analytics` is null without an account.</summary>
sealed class GameplayAnalyticsService(SimulationRunner runner, IAnalyticsProvider? analytics = null)
{
    /// <summary>`kind` is "Add" or "Upgrade".</summary>
    public void OnRelicBought(EntityRef hero, EntityRef relic, string kind)
    {
        if (runner.CurrentVerifiedFrame.TryGet<BotBehaviour>(hero, out var bot) && bot.Value.IsActive) return;
        if (!runner.CurrentPredictedFrame.TryGet<Relic>(relic, out var bought)) return;

        foreach (var type in new[] { "Buy", kind })
            analytics?.SendEvent(new DesignEvent(bought.Value.RelicDataId.ToString(), Categories: [GAMEPLAY_CONTEXT, "Relics", type]));
    }
}
