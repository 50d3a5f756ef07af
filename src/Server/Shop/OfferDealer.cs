/*
 * Turns an offer template into a priced offer, filled with heroes or skins according to its visual
 * type. Compose stores nothing: OffersUpkeep adds each offer to the player's before it asks for
 * the next. The two queries read those offers afresh on each use, which is how one hero or skin
 * stays out of two offers at once.
 */
namespace Gorvash.Server;

/// <summary>Makes offers for one player, of heroes and skins that they neither own nor are being offered already.</summary>
sealed class OfferDealer(GameContent content, PlayerData data)
{
    /// <summary>The cheapest few take turns, so that a newcomer is shown a hero within reach.</summary>
    const int HeroesInTurn = 3;

    /// <summary>
    /// Cheapest first, because AddHero takes only the front of this list. A worth of 0 means no
    /// price, so such heroes are left out.
    /// </summary>
    IEnumerable<GameGorvashCharacterStaticModel> HeroesForSale =>
        from hero in content.Model.gorvashCharacters.Values
        where !data.HasHero(hero.Id) && WorthOf(hero) > 0 && !data.Offers.Values.Any(offer => offer.CharacterPrizes.ContainsKey(hero.Id))
        orderby WorthOf(hero)
        select hero;

    /// <summary>
    /// A skin needs a record that is still locked; one with no record at all is not offered.
    /// </summary>
    IEnumerable<GameSkinsStaticModel> SkinsForSale =>
        from skin in content.Model.skins.Values
        where data.Skins.GetValueOrDefault(skin.Id) is { IsUnlocked: false } && WorthOf(skin) > 0
        where !data.Offers.Values.Any(offer => offer.SkinPrizes.ContainsKey(skin.Id))
        select skin;

    /// <summary>Makes an offer from a template. Returns null if the player already has everything of that kind.</summary>
    public OfferDynamicModel? Compose(GameOfferStaticModel template, int startDay)
    {
        // Counts the template's runs. With every_days at 7, start days 700 and 707 give turns 100
        // and 101, so among three heroes Pick moves from index 1 to index 2.
        var turn = startDay / Math.Max(1, template.every_days);
        var offer = new OfferDynamicModel
        {
            Id = $"OFFER_{template.id}_{startDay}",
            Type = template.id,
            EndTime = (startDay + template.lasts_days) * Call.SecondsADay,
            CostWithoutDiscount = template.full_price,
            Parameters = { [OfferVisualTypes.Parameter] = template.visual_type ?? "" },
            ResourcePrizes = (template.resources ?? []).Zip(template.amounts ?? []).ToDictionary(),
        };

        // For the pair, the hero must go in first, since the skin is then chosen to suit it. Only
        // heroes with a skin for sale are considered.
        var isFilled = template.visual_type switch
        {
            OfferVisualTypes.Hero => AddHero(offer, HeroesForSale, turn),
            OfferVisualTypes.Skin => AddSkin(offer, data.HasHero, turn),
            OfferVisualTypes.HeroAndSkin =>
                AddHero(offer, HeroesForSale.Where(hero => SkinsForSale.Any(skin => skin.CharacterId == hero.Id)), turn)
                && AddSkin(offer, offer.CharacterPrizes.ContainsKey, turn),
            _ => offer.ResourcePrizes.Count > 0,
        };

        // Rounded up, so that no discount makes anything free.
        offer.Cost = (offer.CostWithoutDiscount * (100 - template.discount) + 99) / 100;
        // At 15 percent off, 250 becomes 21349 / 100, which is 213. An offer that lacks its hero
        // or skin is dropped whole.
        return isFilled ? offer : null;
    }

    bool AddHero(OfferDynamicModel offer, IEnumerable<GameGorvashCharacterStaticModel> heroes, int turn)
    {
        if (Pick([.. heroes.Take(HeroesInTurn)], turn) is not { } hero) return false;

        offer.CharacterPrizes[hero.Id] = 1;
        offer.CostWithoutDiscount += WorthOf(hero);
        return true;
    }

    bool AddSkin(OfferDynamicModel offer, Func<string, bool> suitsHero, int turn)
    {
        if (Pick([.. SkinsForSale.Where(skin => suitsHero(skin.CharacterId ?? ""))], turn) is not { } skin) return false;

        offer.SkinPrizes[skin.Id] = 1;
        offer.CostWithoutDiscount += WorthOf(skin);
        return true;
    }

    /// <summary>
    /// The empty case must come first, as the remainder would divide by zero.
    /// </summary>
    static T? Pick<T>(T[] choice, int turn) where T : class => choice.Length == 0 ? null : choice[turn % choice.Length];

    int WorthOf(GameGorvashCharacterStaticModel hero) => InGems(hero.resource, hero.resourceAmount);

    int WorthOf(GameSkinsStaticModel skin) => InGems(skin.Resource, skin.Cost);

    int InGems(string? resource, int amount)
    {
        if (resource is null || amount <= 0) return 0;
        return resource == eResource.GEMS.ToStaticId() ? amount : content.Prices.CalculateConversionToPremium(resource, amount);
    }
}
