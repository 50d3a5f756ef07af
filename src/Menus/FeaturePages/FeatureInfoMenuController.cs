/*
 * Fills the feature page for the given type, then opens it through the inherited `ShowMenu`.
 */
namespace Gorvash.Menus;

/// What an info button opens.
sealed class FeatureInfoMenuController() : GorvashMenuController<FeatureInfoMenuView>(FeaturePageLayout.Info)
{
    public Sequence ShowMenu(eFeatureInfoType type)
    {
        Menu.SetData(type);
        return ShowMenu();
    }
}
