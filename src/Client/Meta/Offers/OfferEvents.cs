using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client.Meta;

public sealed record OfferPurchasedEvent(OfferDynamicModel Offer) : IMessageBusEvent;

/// Offers have come or gone.
public sealed record OffersRefreshedEvent : IMessageBusEvent;
