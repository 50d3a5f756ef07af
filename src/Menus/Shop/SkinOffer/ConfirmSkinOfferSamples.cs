namespace Gorvash.Menus;

abstract class TestConfirmSkinOfferUIModel(string name, SkinSelectionSlotUIModel skin)
    : MenuSample<ConfirmSkinOfferMenuView>(name, ConfirmSkinOfferMenuLayout.Build)
{
    protected override void Fill(ConfirmSkinOfferMenuView view) => view.SetData(skin);
}

sealed class SkinForSaleSample() : TestConfirmSkinOfferUIModel("skin", TestSkinSelectionSlotUIModel.ForSale);

sealed class SkinOnOfferSample() : TestConfirmSkinOfferUIModel("skin-offer", TestSkinSelectionSlotUIModel.OnOffer);

sealed class SkinInPassSample() : TestConfirmSkinOfferUIModel("skin-pass", TestSkinSelectionSlotUIModel.InPass);

sealed class SkinOfLockedHeroSample() : TestConfirmSkinOfferUIModel("skin-locked", TestSkinSelectionSlotUIModel.OfLockedHero);
