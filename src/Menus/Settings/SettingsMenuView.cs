namespace Gorvash.Menus;

/// <summary>`RemindersNote` is null if this machine can't show reminders.</summary>
sealed record SettingsUIModel(string UserId, string? RemindersNote, bool HasGamesService, bool IsSignedIn);

sealed class SettingsMenuView : GorvashMenuView
{
    [Assigned] internal ToggleButton SignInToggle = null!;
    [Assigned] internal GorvashButton UserIdButton = null!, TermsButton = null!, PrivacyButton = null!, SupportButton = null!;
    [Assigned] internal Label UserId = null!, RemindersNote = null!;
    [Assigned] internal Node GamesService = null!, Reminders = null!;

    public void SetData(SettingsUIModel model)
    {
        UserId.Text = model.UserId;
        Reminders.Active = model.RemindersNote is not null;
        RemindersNote.Text = model.RemindersNote ?? "";
        GamesService.Active = model.HasGamesService;
        SignInToggle.UpdateSwitch(model.IsSignedIn);
    }
}

/// <summary>Connects the `ToggleButton` on its node to a setting: shows the setting's value, and stores what the player chooses.</summary>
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
