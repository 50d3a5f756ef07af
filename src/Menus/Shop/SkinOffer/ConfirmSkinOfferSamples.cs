namespace Gorvash.Menus;

abstract class ConfirmSkinSample(string name, SkinUIModel skin)
    : MenuSample<ConfirmSkinOfferMenuView>(name, ConfirmSkinOfferMenuLayout.Build)
{
    protected override void Fill(ConfirmSkinOfferMenuView view) => view.SetData(skin);
}

sealed class SkinForSaleSample() : ConfirmSkinSample("skin", SkinPreviews.ForSale);

sealed class SkinOnOfferSample() : ConfirmSkinSample("skin-offer", SkinPreviews.OnOffer);

sealed class SkinInPassSample() : ConfirmSkinSample("skin-pass", SkinPreviews.InPass);

sealed class SkinOfLockedHeroSample() : ConfirmSkinSample("skin-locked", SkinPreviews.OfLockedHero);
