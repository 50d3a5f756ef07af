using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>The server has accepted the purchase of a skin.</summary>
public sealed record OnSkinPurchased(string SkinId) : IMessageBusEvent;

/// <summary>The skins of the game data, which of them the player owns, and how to buy them. `CharacterUseCases` puts them on.</summary>
public sealed class SkinSystem(
    GorvashGameStaticModel game,
    GorvashGameDynamicModel records,
    UserModel user,
    PlayerResourcesService resources,
    CallFactory calls,
    IAnalyticsProvider analytics,
    IMessageBus bus)
{
    public GameSkinsStaticModel? FindSkinById(string id)
    {
        var skin = game.skins.Find(id);
        if (skin is null) Log.Error($"#SKIN SYSTEM# Skin [{id}] not found!");
        return skin;
    }

    public IEnumerable<GameSkinsStaticModel> FindSkinsByCharacterId(string heroId) =>
        game.skins.Values.Where(skin => skin.CharacterId == heroId);

    public bool IsUnlocked(string skinId) => records.Skins.GetValueOrDefault(skinId) is { IsUnlocked: true };

    /// <summary>
    /// Buys a skin. The price is deducted and the skin unlocked at once; both are undone if the server refuses. The callbacks get the
    /// skin's id. Returns false, without a call or a callback, if the skin is already owned, too expensive or not for sale.
    /// </summary>
    public bool TryBuySkin(string skinId, Action<string>? onSuccess = null, Action<string>? onError = null)
    {
        if (FindSkinById(skinId) is not { Cost: > 0, Resource: { } currency } skin) return false;
        if (IsUnlocked(skinId) || !resources.CanAfford(currency, skin.Cost)) return false;

        resources.SpentAmount(currency, skin.Cost);
        var updates = user.Updates;
        var record = records.Skins[skinId] = new() { Id = skinId, IsUnlocked = true };
        calls.Send<CallBuySkin>(call => call.SkinId = skinId, Accepted, Refused);
        return true;

        void Accepted(CallBase call)
        {
            bus.Notify(new OnSkinPurchased(skinId));
            analytics.SendEvent(
                new ResourceEvent(ResourceEvent.EType.Substraction, AnalyticsConstants.SKINS_CONTEXT, skinId, skin.Cost, currency));
            onSuccess?.Invoke(skinId);
        }

        void Refused(CallBase call)
        {
            // Don't give the price back if a reply has replaced the balance: the server has deducted nothing, so it is already right.
            if (user.Updates == updates) resources.AddAmount(currency, skin.Cost);
            record.IsUnlocked = false;
            onError?.Invoke(skinId);
        }
    }
}

/// <summary>
/// Tells where a skin can be obtained now, apart from buying it at its own price. Ignores offers that have ended or were bought.
/// </summary>
public sealed class SkinObtainableService(GorvashGameStaticModel game, OffersSystem offers, SeasonPassEventsSystem seasons)
{
    public bool CanBeObtained(GameSkinsStaticModel skin) =>
        skin.Cost > 0 || GetSeasonPassIndex(skin.Id) is not null || OffersOf(skin.Id).Any() || GetTrophyThreshold(skin.Id) is not null;

    /// <summary>The first offer that sells it without a hero.</summary>
    public OfferDynamicModel? IsInSomeOfferAlone(string skinId) =>
        OffersOf(skinId).FirstOrDefault(offer => offer.VisualType == OfferVisualTypes.Skin);

    public int? GetSeasonPassIndex(string skinId) => seasons.CurrentActiveSeasonPass?.LevelOf(skinId);

    public int? GetTrophyThreshold(string skinId) =>
        game.eloRewards.Values.FirstOrDefault(reward => reward.Prizes().Contains(Prize.Skin(skinId)))?.threshold;

    IEnumerable<OfferDynamicModel> OffersOf(string skinId) =>
        offers.Offers.Values.Where(offer => offer.SkinPrizes.ContainsKey(skinId) && !offer.Purchased && offers.TimeLeft(offer) > 0);
}

sealed class CallBuySkin(CallContext context) : CallSessionBinded(context, Wire.UnlockSkin.Path)
{
    public string SkinId { set => AddParameter(Wire.UnlockSkin.Skin, value); }
}

sealed class SkinsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkinSystem>().SingleInstance();
        builder.RegisterType<SkinObtainableService>().SingleInstance();
    }
}
