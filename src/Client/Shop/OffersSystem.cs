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

/// <summary>The offers that the server has dealt the player. It asks for new ones when one has ended, though any reply may bring them.</summary>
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

    /// <summary>A reply replaces the records, so hold on to an offer's id.</summary>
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

        // A last time that lies in the future is from before the clock was put right.
        if (time.Time - _lastRefresh is >= 0 and < REFRESH_DELAY) return;

        for (var i = 0; i < records.Offers.Count; i++)
        {
            // A second late, so that the server's clock has surely got there too. Asking in vain would cost an hour.
            if (time.Time <= records.Offers.GetAt(i).Value.EndTime) continue;

            Refresh();
            return;
        }
    }

    /// <summary>In seconds, and never below 0.</summary>
    public int TimeLeft(OfferDynamicModel offer) => Math.Max(0, offer.EndTime - time.Time);

    /// <summary>Bought, or its hero or skin has come to the player in another way.</summary>
    public bool IsSpent(OfferDynamicModel offer) => offer.Purchased || offer.GetPrizes().Any(records.Owns);

    public bool CanBePurchased(OfferDynamicModel offer) => !IsSpent(offer) && TimeLeft(offer) > 0 && resources.CanAfford(Gems, offer.Cost);

    public void Refresh()
    {
        _lastRefresh = time.Time;
        calls.Send<CallRefreshOffers>(call => (call.Time, call.IsQuiet) = (_lastRefresh, true), _ => AnnounceChanges());
    }

    /// <summary>
    /// Sends nothing that the server is known to refuse. `onEnded` runs if the offer is over, by either clock, or holds what the
    /// player has; `onAnswer` whenever the server has answered.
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
