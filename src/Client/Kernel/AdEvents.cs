namespace Gorvash.Client.Kernel;

/// A step of a rewarded video. The zone is where in the game it was asked for.
public sealed record VideoAdEvent(VideoAdEvent.VIDEO_AD_EVENT_ACTION Action, string? Zone = null, string? AdProvider = null)
    : AnalyticsEvent
{
    public enum VIDEO_AD_EVENT_ACTION { Printed, Cancelled, Saw, Available, NoVideos, MaxVideos }

    public string Name => "VIDEO";
}

/// What one ad has earned.
public sealed record AdWatchEvent(
    string Name,
    string Currency,
    double Value,
    string Precision,
    string AdNetwork,
    string Country,
    string IDFA,
    string IDFV) : AnalyticsEvent;

public sealed record AdImpressionEvent(
    string Name,
    string AdPlatform,
    string AdSource,
    string AdUnit,
    string AdFormat,
    string Currency,
    double Value) : AnalyticsEvent;
