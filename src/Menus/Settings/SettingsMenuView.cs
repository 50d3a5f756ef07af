namespace Gorvash.Menus;

sealed record SettingsUIModel(bool IsSignedIn, string UserId);

sealed class SettingsMenuView : GorvashMenuView
{
    [Assigned] internal ToggleButton SignInToggle = null!;
    [Assigned] internal GorvashButton UserIdButton = null!, TermsButton = null!, PrivacyButton = null!, SupportButton = null!;
    [Assigned] internal Label UserId = null!;

    public void SetData(SettingsUIModel model)
    {
        SignInToggle.UpdateSwitch(model.IsSignedIn);
        UserId.Text = model.UserId;
    }
}

/// Makes the switch on its node that of a setting: it shows the setting, and stores what the player chooses.
sealed class SettingSwitch(Setting<bool> setting) : BaseWidget
{
    [Inject] readonly Preferences _preferences = null!;

    ToggleButton Toggle => Node.Require<ToggleButton>();

    protected override void InitializeInternal() => Toggle.UpdateSwitch(_preferences.Get(setting));

    protected override void SubscribeToEventsInternal() => On(Toggle.OnValueChanged, Store);

    void Store(bool isOn)
    {
        _preferences.Set(setting, isOn);
        _preferences.TrySave();
    }
}
