using static Gorvash.Menus.eSkinSelectionSlotState;

namespace Gorvash.Menus;

abstract class TestSkinSelectionUIModel(string name, params SkinSelectionSlotUIModel[] skins)
    : MenuSample<SkinSelectionMenuView>(name, SkinSelectionMenuLayout.Build)
{
    protected override void Fill(SkinSelectionMenuView view) => view.SetData(skins);
}

sealed class SkinsOnOfferSample()
    : TestSkinSelectionUIModel(
        "skins", TestSkinSelectionSlotUIModel.Usual, TestSkinSelectionSlotUIModel.OnOffer, TestSkinSelectionSlotUIModel.InPass);

sealed class FirstSkinsSample()
    : TestSkinSelectionUIModel("skins-new", TestSkinSelectionSlotUIModel.Usual, TestSkinSelectionSlotUIModel.ForSale,
        TestSkinSelectionSlotUIModel.InPass with { GorvashPassIndex = null, Trophies = 1600 });

sealed class OwnedSkinsSample() : TestSkinSelectionUIModel("skins-full",
    TestSkinSelectionSlotUIModel.Usual with { State = UNLOCKED },
    TestSkinSelectionSlotUIModel.ForSale with { State = SELECTED, BuyCost = null },
    TestSkinSelectionSlotUIModel.InPass with { State = UNLOCKED, GorvashPassIndex = null });

sealed class LockedHeroSkinsSample()
    : TestSkinSelectionUIModel(
        "skins-locked", TestSkinSelectionSlotUIModel.Usual with { State = PREVIEW }, TestSkinSelectionSlotUIModel.OfLockedHero);

static class TestSkinSelectionSlotUIModel
{
    public static SkinSelectionSlotUIModel Usual =>
        new("SKIN_ZODO_DEFAULT", "Zodo", "A torch that climbed off its wall and never stopped running.", SELECTED);

    public static SkinSelectionSlotUIModel OfLockedHero =>
        new("SKIN_ZODO_PINEAPPLE", "Pineapple Zodo", "Even a torch needs a holiday. Prickly outside, hot inside.", PREVIEW);

    public static SkinSelectionSlotUIModel ForSale =>
        OfLockedHero with { State = PURCHASABLE, BuyCost = new BasicResourceUIModel(eResource.GEMS, 60) };

    public static SkinSelectionSlotUIModel OnOffer =>
        ForSale with { State = OFFER, BuyCost = new BasicResourceUIModel(eResource.GEMS, 45), Offer = new("Offer", 60, () => 223_200) };

    public static SkinSelectionSlotUIModel InPass =>
        new("SKIN_ZODO_MIDNIGHT", "Midnight Zodo", "A master of the shadows, if only its head would stop glowing.", LOCKED)
        {
            GorvashPassIndex = 10,
        };
}
