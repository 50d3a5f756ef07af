using System.Globalization;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Price of a locked hero. `Held` is how much of `Full` the player has, and `Gems` the
/// price of the rest. `Held` is 0 for every hero but the next one on the road.
/// </summary>
public sealed record HeroRoadPrice(ResourceAmount Full, bool IsInProgress, int Held, int Gems);

/// <summary>The hero road, on which heroes are unlocked one by one. Records and balances change only with the server's replies.</summary>
public sealed class HeroRoadsSystem(
    GorvashGameStaticModel game,
    GorvashCharacterSystem heroes,
    PlayerResourcesService resources,
    CallFactory calls,
    GorvashCharactersEventsEmitter events,
    MissingResourcesExchangeAnalyticsService exchanges)
{
    public const string RoadId = GameHeroRoadStaticModel.DefaultId;

    string[] Road => game.heroRoads.Find(RoadId)?.characters ?? [];

    public bool IsHeroRoadCompleted => GetCharacterInProgress() is null;

    /// <summary>In the road's order.</summary>
    public IEnumerable<string> GetHeroRoadLockedCharacters() => Road.Where(id => !IsUnlocked(id));

    /// <summary>Returns the id of the next hero on the road, or null if all are unlocked.</summary>
    public string? GetCharacterInProgress() => GetHeroRoadLockedCharacters().FirstOrDefault();

    /// <summary>Returns null if the hero is already unlocked, or not on the road.</summary>
    public HeroRoadPrice? GetPurchasePrices(string heroId)
    {
        if (!Road.Contains(heroId) || heroes.FindCharacterById(heroId)?.Model is not { IsUnlocked: false } hero) return null;

        var full = new ResourceAmount(hero.StaticModel.Resource ?? "", hero.StaticModel.ResourceAmount);
        var isInProgress = heroId == GetCharacterInProgress();
        var held = isInProgress ? Math.Clamp(resources.GetAmount(full.Resource), 0, full.Amount) : 0;
        var gems = held < full.Amount ? resources.ConvertToPremiumResource(full.Resource, full.Amount - held) : 0;
        return new HeroRoadPrice(full, isInProgress, held, gems);
    }

    /// <summary>Buys a hero. `onSuccess` gets the hero's id, and `onError` the reason.</summary>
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
