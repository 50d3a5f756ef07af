using Gorvash.Client;

namespace Gorvash.Workshop;

sealed class OffersHacks(OffersSystem offers, DebugOutput output) : ICheats
{
    public string OfferId { get; set; } = offers.Offers.Keys.FirstOrDefault() ?? "";

    public void PrintOffers()
    {
        foreach (var offer in offers.Offers.Values)
            output.Info($"#Offers# id --> {offer.Id} / purchased --> {offer.Purchased} / end time --> {offer.EndTime}");
    }

    public void PurchaseOffer()
    {
        var id = OfferId;
        if (offers.Offers.GetValueOrDefault(id) is not { } offer || !offers.CanBePurchased(offer))
        {
            output.Info($"#Offers# Offer {id} is unknown, over, bought or too dear");
            return;
        }

        offers.Purchase(id, onAnswer: call => output.Info(call.Succeeded
            ? $"#Offers# Offer {id} purchase success"
            : $"#Offers# Offer {id} purchase failed with error code {call.ErrorCode}"));
    }
}
