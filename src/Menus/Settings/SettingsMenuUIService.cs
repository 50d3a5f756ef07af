/*
 * Collects what the settings view shows, reading it anew on each call.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SettingsMenuUIService(
    Preferences preferences, UserModel user, IAuthenticationSystem gamesService, DesktopNotifier desktop, Texts texts)
{
    /// <summary>
    /// Whether the player is signed in comes from a stored preference, not from the games service.
    /// </summary>
    public SettingsUIModel GetModel() => new(
        user.Id,
        RemindersNote(),
        gamesService.IsAvailable,
        preferences.Get(IAuthenticationSystem.HasBeenAuthenticated));

    /// <summary>
    /// The view hides the whole reminders row on null.
    /// </summary>
    string? RemindersNote()
    {
        if (!desktop.CanShow) return null;
        return texts.Get(desktop.CanShowLater ? "UI_SETTINGS_REMINDERS_NOTE" : "UI_SETTINGS_REMINDERS_NOTE_WINDOW");
    }
}
