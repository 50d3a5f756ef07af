/*
 * Fills the settings layout with fixed data: reminders and the games service are shown, and the
 * sign-in switch is off.
 */
namespace Gorvash.Menus;

sealed class SettingsMenuSample() : MenuSample<SettingsMenuView>("settings", SettingsMenuLayout.Build)
{
    protected override void Fill(SettingsMenuView view) =>
        view.SetData(new SettingsUIModel("5f3a9c1e7b2d4068", "Until you log out of the desktop", HasGamesService: true, IsSignedIn: false));
}
