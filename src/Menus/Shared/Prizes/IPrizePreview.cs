namespace Gorvash.Menus;

/// A closer look at a hero or a skin that the player lacks, with the way to get it.
interface IPrizePreview
{
    void ShowHero(string heroId);

    void ShowSkin(string skinId);
}
