namespace Gorvash.Client;

/// <summary>What a generator wants shown at a local time. Nobody is woken for it: from 23:00 to 07:59 it waits for the hour after eight.</summary>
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

/// <summary>Bind one as this class, and it is asked whenever the window goes to the background.</summary>
public abstract class LocalPushNotificationGenerator
{
    /// <summary>No array at all also silences the generators after this one.</summary>
    public abstract PendingNotification?[]? GenerateNotifications();
}
