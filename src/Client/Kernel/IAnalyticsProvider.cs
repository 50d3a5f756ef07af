namespace Gorvash.Client.Kernel;

/// Where the client reports what happened. Nothing that identifies a player or a device may be put into an event.
public interface IAnalyticsProvider
{
    bool SendEvent(AnalyticsEvent analyticsEvent);

    /// The account that later events and crash reports belong to.
    void SetUserId(string userId);
}
