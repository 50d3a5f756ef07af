/*
 * Runs the settings menu: fills the view when it opens, passes presses to SettingsService, and
 * answers events with fresh data or a popup. The sign-in switch makes a round trip: the player's
 * choice calls Authenticate or LogOff, and a later SettingsChangedEvent sets the switch to what
 * the model says.
 */
using Gorvash.Client;

namespace Gorvash.Menus;

sealed class SettingsMenuController(
    SettingsMenuUIService service,
    SettingsService settings,
    GenericPopupMenuController popup,
    Texts texts)
    : GorvashMenuController<SettingsMenuView>(SettingsMenuLayout.Build)
{
    /// <summary>
    /// Sets the data without Refresh, so that opening the menu doesn't bring up the sign-in popup.
    /// </summary>
    public override void OnMenuShowStarted() => Menu.SetData(service.GetModel());

    protected override void SubscribeToEventsInternal()
    {
        On(Menu.SignInToggle.OnValueChanged, OnGameCenterToggleChangedValue);
        On(Menu.UserIdButton, settings.CopyUserId);
        On(Menu.SupportButton, settings.ShowHelp);
        On(Menu.TermsButton, () => Tell("UI_SETTINGS_TERMS", "UI_SETTINGS_TERMS_MESSAGE"));
        On(Menu.PrivacyButton, () => Tell("UI_SETTINGS_PRIVACY", "UI_SETTINGS_PRIVACY_MESSAGE"));

        On<SettingsChangedEvent>(_ => Refresh());
        On<OnUserIdCopied>(_ => Tell("UI_ATTENTION", "UI_ID_COPIED_DESC"));
        On<AccountLinkEvent>(link => Tell("UI_LINK_TITLE", link.Outcome switch
        {
            LinkOutcome.AlreadyLinked => "UI_SETTINGS_ALREADY_LINKED_MESSAGE",
            LinkOutcome.Linked => "UI_SETTINGS_SUCCESS_LINKED_MESSAGE",
            _ => "UI_SETTINGS_FAIL_LINKED_MESSAGE",
        }));
    }

    /// <summary>Shows the current settings. If the sign-in switch goes back to off, a popup says why.</summary>
    void Refresh()
    {
        var model = service.GetModel();
        // This must come before SetData, which overwrites the switch. If the player turned it on
        // but the model still says signed out, the popup appears and the switch then goes back to
        // off.
        if (Menu.SignInToggle.IsOn && !model.IsSignedIn) Tell("UI_LINK_TITLE", "UI_SETTINGS_NO_SERVICE_MESSAGE");
        Menu.SetData(model);
    }

    void OnGameCenterToggleChangedValue(bool isOn)
    {
        if (isOn) settings.Authenticate();
        else settings.LogOff();
    }

    void Tell(string titleKey, string messageKey) =>
        popup.ShowMenu(new GenericPopupData(texts.Get(titleKey), texts.Get(messageKey), texts.Get("UI_ACCEPT")));
}

sealed class SettingsLobbyEntry() : LobbyEntry<SettingsMenuController>(LobbyPlace.Settings);
