namespace Gorvash.Client;

/// <summary>A notification at a local time. From 23:00 to 07:59, it is put off until the hour after 8:00, to wake nobody.</summary>
public sealed record PendingNotification(string Title, string SubTitle, string TickerText, string TrackingType, DateTime Date)
{
    const int Morning = 8, Night = 23;

    public PendingNotification(string title, string subTitle, string tickerText, string trackingType, TimeProvider clock, double seconds)
        : this(title, subTitle, tickerText, trackingType, clock.GetLocalNow().DateTime.AddSeconds(seconds)) { }

    public DateTime Date { get; } = Date.Hour switch
    {
        < Morning => Date.AddHours(Morning - Date.Hour),
        Night => Date.AddHours(Morning + 1),
        _ => Date,
    };

    public int DictionaryId { get; init; } = -1;

    public bool IsInDictionary { get; init; }

    public string ImageUrl { get; init; } = "";

    public override string ToString() =>
        $$"""{"title":"{{Title}}","subTitle":"{{SubTitle}}","tickerText":"{{TickerText}}","date":"{{Date}}","""
        + $$"""
            "dictionaryId":"{{DictionaryId}}"}
            """;
}

/// <summary>Creates notifications whenever the window goes to the background. Register subclasses in the container as this class.</summary>
public abstract class LocalPushNotificationGenerator
{
    /// <summary>Returns the notifications to schedule. If it returns null, the generators after this one aren't asked.</summary>
    public abstract PendingNotification?[]? GenerateNotifications();
}
