using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SettingsMenuUIService(
    Preferences preferences, UserModel user, IAuthenticationSystem gamesService, DesktopNotifier desktop, Texts texts)
{
    public SettingsUIModel GetModel() => new(
        user.Id,
        !desktop.CanShow ? null : texts.Get(desktop.CanShowLater ? "UI_SETTINGS_REMINDERS_NOTE" : "UI_SETTINGS_REMINDERS_NOTE_WINDOW"),
        gamesService.IsAvailable,
        preferences.Get(IAuthenticationSystem.HasBeenAuthenticated));
}
