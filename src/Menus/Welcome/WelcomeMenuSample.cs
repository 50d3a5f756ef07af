/*
 * Fills the welcome screen with a fixed skin and the usual name limit, which 0 selects.
 */
namespace Gorvash.Menus;

sealed class WelcomeMenuSample() : MenuSample<WelcomeMenuView>("welcome", WelcomeMenuLayout.Build)
{
    protected override void Fill(WelcomeMenuView view) => view.SetData("SKIN_DIZ_DEFAULT", maxCharacters: 0);
}
