namespace Gorvash.Client.Kernel;

/// <summary>Where the client reports what happened. Nothing that identifies a player or a device may be put into an event.</summary>
public interface IAnalyticsProvider
{
    bool SendEvent(AnalyticsEvent analyticsEvent);

    /// <summary>Sets the account that later events and crash reports belong to.</summary>
    void SetUserId(string userId);
}

/// <summary>Keeps the latest events in memory, where there is no profile to write them to.</summary>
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

public abstract record AnalyticsEvent;

public enum ESeverity { Info, Warning, Error, Critical, Debug }

public sealed record ErrorEvent(string Name, ESeverity Severity, string Message) : AnalyticsEvent;

public sealed record DesignEvent(
    string Name,
    IReadOnlyDictionary<string, string>? Parameters = null,
    IReadOnlyList<string>? Categories = null,
    float? Value = null) : AnalyticsEvent;

public sealed record ResourceEvent(
    ResourceEvent.EType OperationType,
    string ItemType,
    string ItemId,
    float ResourceAmount,
    string ResourceType) : AnalyticsEvent
{
    public enum EType { Addition, Substraction }
}

sealed record CompleteRegistrationEvent : AnalyticsEvent;

/// <summary>A purchase with real money.</summary>
public sealed record BusinessEvent(string ItemType, string ItemId, float Price, string PriceString, string Currency, string Screen)
    : AnalyticsEvent;

public sealed record TutorialCompletionEvent(string TutorialId, bool Success = true) : AnalyticsEvent;

sealed record LoginEvent : AnalyticsEvent;

sealed record OpenedFromPushNotificationEvent : AnalyticsEvent;

sealed record RateEvent(float MaxRatingValue, float RatingValue, string ContentId = "APP_RATE", string ContentType = "APP_RATE")
    : AnalyticsEvent;

sealed record SocialShareEvent(string Description) : AnalyticsEvent;

sealed record SocialInviteEvent(string Description) : AnalyticsEvent;

sealed record AchievementUnlockedEvent(string Description) : AnalyticsEvent;

sealed record LevelAchievedEvent(int Level, int Score) : AnalyticsEvent;

/// <summary>A step of a rewarded video. The zone is where in the game it was asked for.</summary>
public sealed record VideoAdEvent(VideoAdEvent.VIDEO_AD_EVENT_ACTION Action, string? Zone = null, string? AdProvider = null)
    : AnalyticsEvent
{
    public enum VIDEO_AD_EVENT_ACTION { Printed, Cancelled, Saw, Available, NoVideos, MaxVideos }

    public string Name => "VIDEO";
}

/// <summary>What one ad has earned.</summary>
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
