using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

public sealed record OfferPurchasedEvent(OfferDynamicModel Offer) : IMessageBusEvent;

/// Offers have come or gone.
public sealed record OffersRefreshedEvent : IMessageBusEvent;
