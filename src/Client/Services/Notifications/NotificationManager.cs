using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>A notification. `DeliveryTime` is local time. `Data` is a JSON object with string values, or null.</summary>
sealed record Notification(string Title, string Subtitle, DateTime DeliveryTime, string? Data = null)
{
    public int Id { get; init; }

    /// <summary>The path of a picture.</summary>
    public string Icon { get; init; } = "";
}

sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>
/// Keeps the scheduled notifications. Shows those that become due while the window is in the background.
/// When the game quits, passes the remaining ones to the desktop.
/// </summary>
sealed class NotificationManager(Preferences preferences, DesktopNotifier desktop, TimeProvider clock, NotificationChannel channel)
{
    readonly Setting<string> _withDesktop = new("notificationsWithDesktop:" + channel.Id, "");
    readonly List<Notification> _scheduled = [];
    Notification? _clicked;
    bool _hasFocus = true;
    int _lastId;

    public IReadOnlyList<Notification> Scheduled => _scheduled;

    /// <summary>Schedules a notification, and returns the id that it gets.</summary>
    public int Schedule(Notification notification)
    {
        _scheduled.Add(notification with { Id = ++_lastId });
        return _lastId;
    }

    public void CancelAll()
    {
        _scheduled.Clear();
        if (!desktop.CanShowLater) return;

        desktop.Withdraw(preferences.Get(_withDesktop).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        preferences.Delete(_withDesktop);
    }

    /// <summary>Passes all scheduled notifications to the desktop, which can show them after the program has ended.</summary>
    public void LeaveToDesktop()
    {
        if (!desktop.CanShowLater) return;

        var run = clock.GetUtcNow().ToUnixTimeMilliseconds();
        var names = new List<string>();
        foreach (var due in _scheduled)
        {
            var name = $"gorvash-{run}-{due.Id}";
            desktop.ShowLater(name, due.DeliveryTime, due.Title, due.Subtitle, due.Icon);
            names.Add(name);
        }

        preferences.Set(_withDesktop, string.Join(' ', names));
    }

    public void DismissAll() => desktop.DismissAll();

    /// <summary>Returns the notification that was clicked last, or null. Each click is returned only once.</summary>
    public Notification? TakeClicked()
    {
        (var clicked, _clicked) = (_clicked, null);
        return clicked;
    }

    public void ChangeFocus(bool hasFocus) => _hasFocus = hasFocus;

    public void Update()
    {
        if (_hasFocus || _scheduled.Count == 0) return;

        var now = clock.GetLocalNow().DateTime;
        for (var i = 0; i < _scheduled.Count; i++)
            if (_scheduled[i].DeliveryTime <= now) Deliver(i--);
    }

    void Deliver(int index)
    {
        var due = _scheduled[index];
        _scheduled.RemoveAt(index);
        desktop.Show(due.Title, due.Subtitle, due.Icon, onClick: () => _clicked = due);
    }
}
