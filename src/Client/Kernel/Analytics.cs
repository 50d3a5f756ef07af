namespace Gorvash.Client.Kernel;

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

/// A purchase with real money.
sealed record BusinessEvent(string ItemType, string ItemId, float Price, string PriceString, string Currency, string Screen)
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
