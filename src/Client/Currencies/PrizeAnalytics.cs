using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

static class PrizeAnalytics
{
    /// One event for each currency among a reward's prizes. Heroes and skins are not reported.
    public static void SendGains(this IAnalyticsProvider analytics, string source, string rewardId, IEnumerable<Prize> prizes)
    {
        foreach (var prize in prizes.Where(prize => prize.Type == Prize.ResourceType))
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, source, rewardId, prize.Amount, prize.Id));
    }
}
