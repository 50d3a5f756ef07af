namespace Gorvash.Menus;

sealed class PrizePreviewService(Lazy<HeroRoadCharacterInfoMenuController> hero, Lazy<ConfirmSkinOfferMenuController> skin) : IPrizePreview
{
    public void ShowHero(string heroId) => hero.Value.ShowMenu(heroId);

    public void ShowSkin(string skinId) => skin.Value.ShowMenu(skinId);
}
