namespace Gorvash.Menus;

sealed record SettingsUIModel(bool IsMusicOn, bool IsSoundOn, bool IsMovementLocked, bool IsSignedIn, string UserId, bool AreRemindersOn);

sealed class SettingsMenuView : GorvashMenuView
{
    [Assigned] internal ToggleButton MusicToggle = null!, SoundToggle = null!, MovementLockToggle = null!, SignInToggle = null!;
    [Assigned] internal ToggleButton RemindersToggle = null!;
    [Assigned] internal GorvashButton UserIdButton = null!, TermsButton = null!, PrivacyButton = null!, SupportButton = null!;
    [Assigned] internal Label UserId = null!;

    public void SetData(SettingsUIModel model)
    {
        MusicToggle.UpdateSwitch(model.IsMusicOn);
        SoundToggle.UpdateSwitch(model.IsSoundOn);
        MovementLockToggle.UpdateSwitch(model.IsMovementLocked);
        SignInToggle.UpdateSwitch(model.IsSignedIn);
        UserId.Text = model.UserId;
        RemindersToggle.UpdateSwitch(model.AreRemindersOn);
    }
}
