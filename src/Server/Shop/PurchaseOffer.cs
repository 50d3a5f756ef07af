/*
 * Checks that the offer is the player's and still worth buying, then takes the gems, marks it as
 * purchased and grants its prizes.
 */
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Server;

/// Sells one of the player's own offers, once, as its record stands. The upkeep has already taken away those that have ended.
sealed class PurchaseOffer() : PlayerCommand(Wire.PurchaseOffer.Path)
{
    public override void Run(Call call, Player player)
    {
        var id = call.Parameters.Text(Wire.PurchaseOffer.Offer);
        // Ended holds only the ids removed at the last deal, so an offer that ended earlier is
        // reported as not found.
        if (!player.Data.Offers.TryGetValue(id, out var offer))
            throw player.Data.LastDeal.Ended.Contains(id)
                ? new Refusal(OffersErrorCodes.OFFER_EXPIRED, "that offer has ended")
                : new Refusal(OffersErrorCodes.ID_NOT_FOUND, "the player has no such offer");

        // Owning one hero or skin of the offer refuses all of it. Resources do not count.
        if (offer.Purchased || OwnsAnyOf(offer, player.Data))
            throw new Refusal(OffersErrorCodes.ALREADY_PURCHASED, "the player has what that offer holds");

        player.Account.Pay(eResource.GEMS.ToStaticId(), offer.Cost);
        offer.Purchased = true;
        call.Reply[Wire.Prizes] = call.Grant(player, offer.GetPrizes());
    }

    /// <summary>
    /// A record can exist for something still locked, so the flag decides and not the key.
    /// </summary>
    static bool OwnsAnyOf(OfferDynamicModel offer, PlayerData data) =>
        offer.CharacterPrizes.Keys.Any(id => data.Heroes.GetValueOrDefault(id) is { Unlocked: true })
        || offer.SkinPrizes.Keys.Any(id => data.Skins.GetValueOrDefault(id) is { IsUnlocked: true });
}
