/*
 * Overrides the back button with nothing, so that it can't close the popup during a call.
 */
namespace Gorvash.Menus;

sealed class LoadingPopupMenuView : GorvashMenuView
{
    public override void OnBackButtonClicked() { }
}
