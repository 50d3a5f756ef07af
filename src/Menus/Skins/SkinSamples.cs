using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

abstract class SkinsSample(string name, params SkinUIModel[] skins) : MenuSample<SkinSelectionMenuView>(name, SkinSelectionMenuLayout.Build)
{
    protected override void Fill(SkinSelectionMenuView view) => view.SetData(skins);
}

sealed class SkinsOnOfferSample() : SkinsSample("skins", SkinPreviews.Usual, SkinPreviews.OnOffer, SkinPreviews.InPass);

sealed class FirstSkinsSample()
    : SkinsSample("skins-new", SkinPreviews.Usual, SkinPreviews.ForSale, SkinPreviews.InPass with { PassLevel = null, Trophies = 1600 });

sealed class OwnedSkinsSample() : SkinsSample("skins-full",
    SkinPreviews.Usual with { State = UNLOCKED },
    SkinPreviews.ForSale with { State = SELECTED, Price = null },
    SkinPreviews.InPass with { State = UNLOCKED, PassLevel = null, IsNew = true });

sealed class LockedHeroSkinsSample()
    : SkinsSample("skins-locked", SkinPreviews.Usual with { State = PREVIEW }, SkinPreviews.OfLockedHero);

static class SkinPreviews
{
    public static SkinUIModel Usual =>
        new("SKIN_ZODO_DEFAULT", "Zodo", "A torch that climbed off its wall and never stopped running.", SELECTED);

    public static SkinUIModel OfLockedHero =>
        new("SKIN_ZODO_PINEAPPLE", "Pineapple Zodo", "Even a torch needs a holiday. Prickly outside, hot inside.", PREVIEW);

    public static SkinUIModel ForSale => OfLockedHero with { State = PURCHASABLE, Price = new BasicResourceUIModel(eResource.GEMS, 60) };

    public static SkinUIModel OnOffer =>
        ForSale with { State = OFFER, Price = new BasicResourceUIModel(eResource.GEMS, 45), Offer = new("Offer", 60, () => 223_200) };

    public static SkinUIModel InPass =>
        new("SKIN_ZODO_MIDNIGHT", "Midnight Zodo", "A master of the shadows, if only its head would stop glowing.", LOCKED)
        {
            PassLevel = 10,
        };
}
