namespace Gorvash.Client.Kernel;

/// Keeps the latest events in memory, where there is no profile to write them to.
sealed class LocalAnalytics : IAnalyticsProvider
{
    const int Kept = 200;

    readonly Queue<AnalyticsEvent> _events = [];

    public IReadOnlyCollection<AnalyticsEvent> Events => _events;

    public string? UserId { get; private set; }

    public bool SendEvent(AnalyticsEvent analyticsEvent)
    {
        if (_events.Count == Kept) _events.Dequeue();
        _events.Enqueue(analyticsEvent);
        return true;
    }

    public void SetUserId(string userId) => UserId = userId;
}
