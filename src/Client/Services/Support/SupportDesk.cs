/*
 * Turns support requests into events for the game's own screens, and support messages into desktop
 * notifications. Install and Login come first, because they set the state that the other methods
 * use: until then, notifications and logging are off and the user id is empty. The map given with
 * each page request decides whether contact is offered.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>The player wants to see the help page. If `Section` is empty, it shows all sections.</summary>
public sealed record FaqRequestedEvent(string Section, bool OffersContact) : IMessageBusEvent;

public sealed record ConversationRequestedEvent(string UserId) : IMessageBusEvent;

/// <summary>Replaces an external support service. Its pages are screens of the game, which it requests by events on the bus.</summary>
sealed class SupportDesk(IMessageBus bus, DesktopNotifier desktop)
{
    bool _notifies, _logs;
    string _userId = "";

    public string? PushToken { get; set; }

    public void Install(string appId, string domainName, IReadOnlyDictionary<string, object> config)
    {
        // The map's values are typed as object, so the pattern compares the text itself, where ==
        // would compare references.
        _notifies = config["enableInAppNotification"] is nameof(HELPSHIFT_SETTINGS_YES_NO.yes);
        _logs = config["enableLogging"] is nameof(HELPSHIFT_SETTINGS_YES_NO.yes);
        Trace($"installed for {appId} at {domainName}");
    }

    public void Login(IReadOnlyDictionary<string, string> user)
    {
        // Both keys are required: a missing userId or userName throws.
        _userId = user["userId"];
        Trace("signed in as " + user["userName"]);
    }

    public void ShowFAQs(string section, IReadOnlyDictionary<string, object> config) =>
        bus.Notify(new FaqRequestedEvent(section, OffersContact(config)));

    public void ShowConversation(IReadOnlyDictionary<string, object> config)
    {
        // If contact is set to never, the request ends here without an event. ShowFAQs differs:
        // its page still opens, and the event only carries the answer as a flag.
        if (OffersContact(config)) bus.Notify(new ConversationRequestedEvent(_userId));
    }

    public void HandlePushNotification(IReadOnlyDictionary<string, string> data)
    {
        // A message without a title is headed "Gorvash", and one without an alert has an empty
        // text.
        var title = data.GetValueOrDefault("title", "Gorvash");
        if (_notifies) desktop.Show(title, data.GetValueOrDefault("alert", ""));
    }

    static bool OffersContact(IReadOnlyDictionary<string, object> config) =>
        config["enableContactUs"] is not nameof(HELPSHIFT_SETTINGS_CONTACT_US_OPTIONS.never);

    void Trace(string line)
    {
        if (_logs) Log.Info("#helpshift# " + line);
    }
}
