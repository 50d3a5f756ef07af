using Gorvash.Client;
using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Decides which offers are of use to the player, and stores on this machine which of them the player has seen.</summary>
sealed class ShopAlertsIndicatorUIService(
    OffersSystem offers, GorvashGameStaticModel game, GorvashGameDynamicModel records, Preferences preferences)
{
    /// <summary>
    /// Settings for seen offers begin with both prefixes, and are deleted when the offer is gone.
    /// Those for seen heroes and skins begin with `SeenPrefix` only, and are kept.
    /// </summary>
    const string SeenPrefix = "ALERT_NEW_", OfferPrefix = "OFFER_";

    public IEnumerable<OfferDynamicModel> ShownOffers => offers.Offers.Values.Where(ShouldShowOffer);

    public bool HasNewOffers => ShownOffers.Any(offer => IsNewOffer(offer.Id));

    public bool HasFreeOffers => ShownOffers.Any(offer => offer.VisualType == OfferVisualTypes.Daily);

    public bool IsNewOffer(string id) => !preferences.Get(Seen(id));

    public void SetOfferAsViewed(params IEnumerable<string> ids)
    {
        foreach (var id in ids) preferences.Set(Seen(id), true);
        preferences.DeleteOthers(SeenPrefix + OfferPrefix, offers.Offers.Keys.Select(Seen));
        preferences.TrySave();
    }

    public void SetCurrentOffersViewed() => SetOfferAsViewed(ShownOffers.Select(offer => offer.Id));

    static Setting<bool> Seen(string id) => new(SeenPrefix + id.ToUpperInvariant(), false);

    bool ShouldShowOffer(OfferDynamicModel offer) =>
        !offers.IsSpent(offer)
        && OfferVisualTypes.All.Contains(offer.VisualType)
        && offer.GetPrizes().Any()
        && offer.CharacterPrizes.Keys.All(game.gorvashCharacters.ContainsKey)
        && offer.SkinPrizes.Keys.All(id => CanUseSkin(id, offer));

    bool CanUseSkin(string id, OfferDynamicModel offer) =>
        game.skins.Find(id)?.CharacterId is { } heroId && (offer.VisualType != OfferVisualTypes.Skin || OwnsHero(heroId));

    bool OwnsHero(string id) => records.GorvashCharacters.GetValueOrDefault(id) is { Unlocked: true };
}
