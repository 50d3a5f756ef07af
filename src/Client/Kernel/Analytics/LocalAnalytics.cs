namespace Gorvash.Client.Kernel;

/// Keeps the latest events in memory, for a developer to look at. Nothing leaves the machine.
public sealed class LocalAnalytics : IAnalyticsProvider
{
    const int Kept = 200;

    readonly Queue<AnalyticsEvent> events = [];

    public IReadOnlyCollection<AnalyticsEvent> Events => events;

    public string? UserId { get; private set; }

    public bool SendEvent(AnalyticsEvent analyticsEvent)
    {
        if (events.Count == Kept) events.Dequeue();
        events.Enqueue(analyticsEvent);
        return true;
    }

    public void SetUserId(string userId) => UserId = userId;
}
