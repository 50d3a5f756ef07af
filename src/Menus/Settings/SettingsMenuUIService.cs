using Gorvash.Client;
using Gorvash.MatchView;

namespace Gorvash.Menus;

sealed class SettingsMenuUIService(
    SettingsService settings,
    MusicService music,
    SoundService sound,
    Preferences preferences,
    UserModel user)
{
    public SettingsUIModel GetModel() => new(
        !music.IsMuted,
        !sound.IsMuted,
        preferences.GetBool(MovementJoystickPositionBehaviour.LockPreference),
        preferences.GetBool(IAuthenticationSystem.HasBeenAuthenticated),
        user.Id,
        settings.AreRemindersOn);

    public void LockMovementControl(bool isLocked)
    {
        preferences.SetBool(MovementJoystickPositionBehaviour.LockPreference, isLocked);
        preferences.TrySave();
    }
}
