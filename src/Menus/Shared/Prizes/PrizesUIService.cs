using Gorvash.Economy;

namespace Gorvash.Menus;

/// <summary>Opens the page of a hero or a skin that the player doesn't have, which says how to get it.</summary>
interface IPrizePreview
{
    void ShowHero(string heroId);

    void ShowSkin(string skinId);
}

/// <summary>Tells what a prize is called, and what it looks like.</summary>
sealed class PrizesUIService(GorvashGameStaticModel game, ResourcesUIService resources, Texts texts)
{
    /// <summary>Returns the model of a prize. For a currency, `icon` replaces the usual picture.</summary>
    public PrizeTypeUIModel Of(Prize prize, string? icon = null)
    {
        if (prize.Type == Prize.FeatureType)
            return PrizeTypeUIModel.Feature(prize.Id, texts.Get($"UI_{prize.Id.ToUpperInvariant()}_TITLE"));

        return prize.Type.ToPrizeType() switch
        {
            ePrizeType.HERO => PrizeTypeUIModel.Hero(prize.Id, SkinOf(prize.Id), NameOf(prize.Id), LoreOf(prize.Id)),
            ePrizeType.SKIN => PrizeTypeUIModel.Skin(prize.Id, NameOf(prize.Id), StoryOf(prize.Id)),
            _ => CurrencyOf(new BasicResourceUIModel(prize.Id, prize.Amount), icon),
        };
    }

    /// <summary>The currencies among several prizes.</summary>
    public static IEnumerable<IResourceUIModel> AmountsIn(IEnumerable<Prize> prizes) =>
        from prize in prizes
        where prize.Type == Prize.ResourceType
        select new BasicResourceUIModel(prize.Id, prize.Amount);

    PrizeTypeUIModel CurrencyOf(BasicResourceUIModel amount, string? icon) => PrizeTypeUIModel.Of(amount, icon) with
    {
        Name = resources.GetResourceName(amount.Resource),
        Description = resources.GetResourceDescription(amount.Resource),
    };

    string NameOf(string id) => texts.Get($"{id}_NAME");

    string LoreOf(string heroId) => texts.Get($"{heroId}_LORE");

    string SkinOf(string heroId) => game.gorvashCharacters.Find(heroId)?.defaultSkin ?? heroId;

    /// <summary>Returns the description of a skin, or that of its hero if the skin has none.</summary>
    string StoryOf(string skinId) => game.skins.Find(skinId) switch
    {
        { ContentLocalizationKey: { Length: > 0 } key } => texts.Get(key),
        { CharacterId: { } heroId } => LoreOf(heroId),
        _ => "",
    };
}
