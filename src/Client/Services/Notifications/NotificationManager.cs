using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>`Data` is a JSON object of texts. The time is local.</summary>
sealed record Notification(string Title, string Subtitle, DateTime DeliveryTime, string? Data = null)
{
    public int Id { get; init; }

    /// <summary>The path of a picture.</summary>
    public string Icon { get; init; } = "";
}

sealed record NotificationChannel(string Id, string Name, string Description);

/// <summary>The schedule. What falls due while the window is in the background goes to the desktop, and so does all that is left at the end.</summary>
sealed class NotificationManager(Preferences preferences, DesktopNotifier desktop, TimeProvider clock, NotificationChannel channel)
{
    readonly Setting<string> _withDesktop = new("notificationsWithDesktop:" + channel.Id, "");
    readonly List<Notification> _scheduled = [];
    Notification? _clicked;
    bool _hasFocus = true;
    int _lastId;

    public IReadOnlyList<Notification> Scheduled => _scheduled;

    /// <summary>Gives it its id.</summary>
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

    /// <summary>What is due when the program has ended is the desktop's to show.</summary>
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

    /// <summary>The one that was clicked last. It is handed out once.</summary>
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
