using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>What the player bought when gems replaced missing currencies.</summary>
public enum eConversionResourceType { SKILL_TREE, LEVEL_UP_CHARACTER, HERO_ROAD }

/// <summary>Stores what is spent when gems replace missing currencies, until the purchase is reported to analytics.</summary>
public sealed class MissingResourcesExchangeAnalyticsService(PlayerResourcesService resources, IAnalyticsProvider analytics)
{
    readonly Dictionary<eConversionResourceType, OrderedDictionary<string, int>> _spent = [];

    /// <summary>Stores what a purchase at this price spends: of each currency what the player has, and gems for the rest.</summary>
    public void SaveResourcesExchangeData(IEnumerable<ResourceAmount> costs, eConversionResourceType type)
    {
        var spent = _spent[type] = [];
        var gems = 0;
        foreach (var (resource, cost) in costs)
        {
            var paid = spent[resource] = Math.Min(cost, Math.Max(0, resources.GetAmount(resource)));
            if (paid < cost) gems += resources.ConvertToPremiumResource(resource, cost - paid);
        }

        spent[eResource.GEMS.ToStaticId()] = gems;
    }

    public void SaveResourcesExchangeData(IReadOnlyDictionary<string, int> spent, eConversionResourceType type) =>
        _spent[type] = new(spent);

    public bool HaveResourceConversionsToSend(eConversionResourceType type) => _spent.GetValueOrDefault(type) is { Count: > 0 };

    public void SendAnalyticExchangeResourcesEvent(string id, string context, eConversionResourceType type)
    {
        if (_spent.Remove(type, out var spent)) Send(id, context, spent.Select(entry => new ResourceAmount(entry.Key, entry.Value)));
    }

    /// <summary>Reports a completed purchase: with the stored amounts if gems replaced missing currencies, else with `price`.</summary>
    public void ReportPurchase(string id, string context, eConversionResourceType type, params IEnumerable<ResourceAmount> price)
    {
        if (HaveResourceConversionsToSend(type)) SendAnalyticExchangeResourcesEvent(id, context, type);
        else Send(id, context, price);
    }

    void Send(string id, string context, IEnumerable<ResourceAmount> spent)
    {
        foreach (var (resource, amount) in spent)
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Substraction, context, id, amount, resource));
    }
}

static class PrizeAnalytics
{
    /// <summary>Reports each currency among a reward's prizes to analytics. Heroes and skins are not reported.</summary>
    public static void SendGains(this IAnalyticsProvider analytics, string source, string rewardId, IEnumerable<Prize> prizes)
    {
        foreach (var prize in prizes.Where(prize => prize.Type == Prize.ResourceType))
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, source, rewardId, prize.Amount, prize.Id));
    }
}
