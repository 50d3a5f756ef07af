using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// Where a skin is to be had now, besides for its own price. An offer that has ended or was bought counts for nothing.
public sealed class SkinObtainableService(GorvashGameStaticModel game, OffersSystem offers, SeasonPassEventsSystem seasons)
{
    public bool CanBeObtained(GameSkinsStaticModel skin) =>
        skin.Cost > 0 || GetSeasonPassIndex(skin.Id) is not null || OffersOf(skin.Id).Any() || GetTrophyThreshold(skin.Id) is not null;

    /// The first offer that sells it without a hero.
    public OfferDynamicModel? FindOfferAlone(string skinId) =>
        OffersOf(skinId).FirstOrDefault(offer => offer.VisualType == OfferVisualTypes.Skin);

    public int? GetSeasonPassIndex(string skinId) => seasons.CurrentActiveSeasonPass?.LevelOf(skinId);

    public int? GetTrophyThreshold(string skinId) =>
        game.eloRewards.Values.FirstOrDefault(reward => reward.Prizes().Contains(Prize.Skin(skinId)))?.threshold;

    IEnumerable<OfferDynamicModel> OffersOf(string skinId) =>
        offers.Offers.Values.Where(offer => offer.SkinPrizes.ContainsKey(skinId) && !offer.Purchased && offers.TimeLeft(offer) > 0);
}
