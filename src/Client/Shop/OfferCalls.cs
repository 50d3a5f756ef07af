/*
 * Requests to the server about offers and gem packs. Each property only adds its value to the
 * call's parameters, so it's set in the callback that `CallFactory.Send` is given to fill the
 * call.
 */
using Gorvash.Economy;

namespace Gorvash.Client;

sealed class CallPurchaseOffer(CallContext context) : CallSessionBinded(context, Wire.PurchaseOffer.Path)
{
    public string Id { set => AddParameter(Wire.PurchaseOffer.Offer, value); }
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class CallRefreshOffers(CallContext context) : CallSessionBinded(context, Wire.RefreshOffers.Path)
{
    public int Time { set => AddParameter(Wire.Time, value); }
}

sealed class CallTakeGemPack(CallContext context) : CallSessionBinded(context, Wire.TakeGemPack.Path)
{
    public string Id { set => AddParameter(Wire.TakeGemPack.Pack, value); }
}
