using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>What a locked hero costs now: `Held` of its `Full` price, which counts only for the hero in progress, and `Gems` for the rest.</summary>
public sealed record HeroRoadPrice(ResourceAmount Full, bool IsInProgress, int Held, int Gems);

/// <summary>The heroes that join one after the other. Nothing changes here ahead of the server.</summary>
public sealed class HeroRoadsSystem(
    GorvashGameStaticModel game,
    GorvashCharacterSystem heroes,
    PlayerResourcesService resources,
    CallFactory calls,
    GorvashCharactersEventsEmitter events,
    MissingResourcesExchangeAnalyticsService exchanges)
{
    public const string RoadId = "road_0";

    string[] Road => game.heroRoads.Find(RoadId)?.characters ?? [];

    public bool IsHeroRoadCompleted => GetCharacterInProgress() is null;

    /// <summary>In the road's order.</summary>
    public IEnumerable<string> GetHeroRoadLockedCharacters() => Road.Where(id => !IsUnlocked(id));

    /// <summary>None at the end of the road.</summary>
    public string? GetCharacterInProgress() => GetHeroRoadLockedCharacters().FirstOrDefault();

    /// <summary>None for a hero that is the player's, or not on the road.</summary>
    public HeroRoadPrice? GetPurchasePrices(string heroId)
    {
        if (!Road.Contains(heroId) || heroes.FindCharacterById(heroId)?.Model is not { IsUnlocked: false } hero) return null;

        var full = new ResourceAmount(hero.StaticModel.Resource ?? "", hero.StaticModel.ResourceAmount);
        var isInProgress = heroId == GetCharacterInProgress();
        var held = isInProgress ? Math.Clamp(resources.GetAmount(full.Resource), 0, full.Amount) : 0;
        var gems = held < full.Amount ? resources.ConvertToPremiumResource(full.Resource, full.Amount - held) : 0;
        return new HeroRoadPrice(full, isInProgress, held, gems);
    }

    /// <summary>Success hands over the hero's id, failure the reason.</summary>
    public void PurchaseCharacter(string heroId, Action<string>? onSuccess = null, Action<string>? onError = null)
    {
        var gems = eResource.GEMS.ToStaticId();
        if (GetPurchasePrices(heroId) is not { } price)
        {
            onError?.Invoke(IsUnlocked(heroId) ? "Character already unlocked" : "Character does not belong to that hero road");
            return;
        }

        if (!resources.CanAfford(gems, price.Gems))
        {
            onError?.Invoke("User has not enough resources to purchase character");
            return;
        }

        calls.Send<HeroRoadsPurchaseCharacterCall>(call => (call.RoadId, call.HeroId) = (RoadId, heroId), Succeeded, Failed);

        void Succeeded(CallBase call)
        {
            ResourceAmount[] paid = [price.Full with { Amount = price.Held }, new(gems, price.Gems)];
            events.OnCharacterUnlocked(heroId);
            exchanges.ReportPurchase(
                heroId, AnalyticsConstants.HERO_ROAD_CONTEXT, eConversionResourceType.HERO_ROAD, paid.Where(part => part.Amount > 0));
            onSuccess?.Invoke(heroId);
        }

        void Failed(CallBase call) => onError?.Invoke(call.ErrorCode.ToString(CultureInfo.InvariantCulture));
    }

    bool IsUnlocked(string heroId) => heroes.FindCharacterById(heroId) is { Model.IsUnlocked: true };
}

sealed class HeroRoadsPurchaseCharacterCall(CallContext context) : CallSessionBinded(context, Wire.PurchaseHero.Path)
{
    public string RoadId { set => AddParameter(Wire.PurchaseHero.Road, value); }
    public string HeroId { set => AddParameter(Wire.PurchaseHero.Hero, value); }
}
