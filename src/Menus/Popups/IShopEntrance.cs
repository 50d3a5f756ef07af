namespace Gorvash.Menus;

/// The way to the shop for whoever is short of gems or coins. The shop opens other features' screens, so they don't know it by name.
interface IShopEntrance
{
    void ShowResources();
}
