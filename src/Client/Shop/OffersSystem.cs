using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.GameData;
using static Gorvash.Client.Kernel.ResourceEvent.EType;
using static Gorvash.GameData.AnalyticsConstants;

namespace Gorvash.Client;

public sealed record OnOfferPurchased(OfferDynamicModel Offer) : IMessageBusEvent;

/// <summary>Offers have come or gone.</summary>
public sealed record OnOffersRefreshed : IMessageBusEvent;

/// <summary>
/// The player's offers, chosen by the server. New ones are requested when an offer has ended, but can come with any reply.
/// </summary>
public sealed class OffersSystem(
    GorvashGameDynamicModel records,
    PlayerResourcesService resources,
    CallFactory calls,
    ITimeProvider time,
    IAnalyticsProvider analytics,
    IMessageBus bus) : IGameService
{
    const int REFRESH_DELAY = 3600;
    static readonly string Gems = eResource.GEMS.ToStaticId();

    readonly HashSet<string> _beingBought = [];
    OrderedDictionary<string, OfferDynamicModel> _announced = [];
    int _lastRefresh;

    public GameFeature Feature => GameFeature.Offers;

    /// <summary>The player's offers by id. Store only the id of an offer, because each server reply can replace the objects.</summary>
    public IReadOnlyDictionary<string, OfferDynamicModel> Offers => records.Offers;

    public void Initialize()
    {
        _beingBought.Clear();
        _announced = records.Offers;
        _lastRefresh = 0;
    }

    public void Tick(float deltaTime)
    {
        AnnounceChanges();

        // If the last refresh lies in the future, the clock has been corrected since, and the delay doesn't apply.
        if (time.Time - _lastRefresh is >= 0 and < REFRESH_DELAY) return;

        for (var i = 0; i < records.Offers.Count; i++)
        {
            // Compare with `<=`, and so wait for one more second, to be sure that the offer has ended by
            // the server's clock too. A refresh in vain would delay the next one by an hour.
            if (time.Time <= records.Offers.GetAt(i).Value.EndTime) continue;

            Refresh();
            return;
        }
    }

    /// <summary>In seconds, and never below 0.</summary>
    public int TimeLeft(OfferDynamicModel offer) => Math.Max(0, offer.EndTime - time.Time);

    /// <summary>Returns whether the offer was bought, or the player has got its hero or skin in another way.</summary>
    public bool IsSpent(OfferDynamicModel offer) => offer.Purchased || offer.GetPrizes().Any(records.Owns);

    public bool CanBePurchased(OfferDynamicModel offer) => !IsSpent(offer) && TimeLeft(offer) > 0 && resources.CanAfford(Gems, offer.Cost);

    public void Refresh()
    {
        _lastRefresh = time.Time;
        calls.Send<CallRefreshOffers>(call => (call.Time, call.IsQuiet) = (_lastRefresh, true), _ => AnnounceChanges());
    }

    /// <summary>
    /// Buys an offer. Sends nothing if the server is sure to refuse. `onEnded` is called if the offer has ended, by the clock of the
    /// client or the server, or if the player already owns its hero or skin. `onAnswer` is called whenever the server has answered.
    /// </summary>
    public void Purchase(string id, Action? onEnded = null, Action<CallBase>? onAnswer = null)
    {
        if (!Offers.TryGetValue(id, out var offer) || TimeLeft(offer) == 0 || offer.GetPrizes().Any(records.Owns))
        {
            onEnded?.Invoke();
            return;
        }

        if (CanBePurchased(offer) && _beingBought.Add(id)) calls.Send<CallPurchaseOffer>(Fill, End, End);

        void Fill(CallPurchaseOffer call)
        {
            call.Id = id;
            call.Time = time.Time;
        }

        void End(CallPurchaseOffer call)
        {
            _beingBought.Remove(id);
            onAnswer?.Invoke(call);
            if (call.Succeeded) AnnouncePurchase(offer);
            if (call.ErrorCode != OffersErrorCodes.OFFER_EXPIRED) return;

            Refresh();
            onEnded?.Invoke();
        }
    }

    public void Dispose() => _announced = [];

    void AnnounceChanges()
    {
        var before = _announced;
        _announced = records.Offers;
        if (before != _announced && !before.Keys.SequenceEqual(_announced.Keys)) bus.Notify(new OnOffersRefreshed());
    }

    void AnnouncePurchase(OfferDynamicModel offer)
    {
        foreach (var heroId in offer.CharacterPrizes.Keys) bus.Notify(new OnCharacterUnlocked(heroId));
        bus.Notify(new OnOfferPurchased(offer));

        analytics.SendEvent(new ResourceEvent(Substraction, SHOP_CONTEXT, offer.Id, offer.Cost, Gems));
        foreach (var (resource, amount) in offer.ResourcePrizes)
            analytics.SendEvent(new ResourceEvent(Addition, SHOP_CONTEXT, offer.Id, amount, resource));
    }
}

sealed class CallPurchaseOffer(CallContext context) : CallSessionBinded(context, Wire.PurchaseOffer.Path)
{
    public string Id { set => AddParameter(Wire.PurchaseOffer.Offer, value); }
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class CallRefreshOffers(CallContext context) : CallSessionBinded(context, Wire.RefreshOffers.Path)
{
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class ShopInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<OffersSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<GemPackSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<InGameSystem>().AsSelf().As<IInGameSystem, IInitializable>().SingleInstance();
    }
}
