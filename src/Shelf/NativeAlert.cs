namespace Gorvash.Shelf;

/// <summary>Shows an alert in the platform's own dialog. Ours have none: an alert is only logged, and `onPressed` never runs.</summary>
static class NativeAlert
{
    public static void ShowDisconnectionAlert(Texts texts, Action<string> onPressed) => ShowAlert(
        texts.Get("UI_DISCONNECTION_ALERT_TITLE"),
        texts.Get("UI_DISCONNECTION_ALERT_MESSAGE"),
        [texts.Get("UI_DISCONNECTION_ALERT_RETRY_BUTTON")],
        onPressed);

    public static void ShowQuitAlert(Texts texts, Action<string> onPressed) => ShowAlert(
        texts.Get("UI_QUIT_ALERT_TITLE"),
        texts.Get("UI_QUIT_ALERT_MESSAGE"),
        [texts.Get("UI_QUIT_ALERT_POSITIVE_BUTTON"), texts.Get("UI_QUIT_ALERT_NEGATIVE_BUTTON")],
        onPressed);

    public static void ShowAlert(string title, string message, string[] buttons, Action<string> onPressed) => Log.Warn("ShowAlert");
}
