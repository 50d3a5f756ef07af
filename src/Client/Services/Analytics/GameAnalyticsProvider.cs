using Gorvash.Client.Kernel;
using Gorvash.GameData;
using static Gorvash.Client.Kernel.VideoAdEvent.VIDEO_AD_EVENT_ACTION;

namespace Gorvash.Client;

sealed class GameAnalyticsProvider(AnalyticsJournal journal)
{
    const int LongestMessage = 8192;
    const int LongestField = 100;

    public void Initialize()
    {
        var currencies = Enum.GetValues<eResource>().Select(resource => Declare(resource.ToStaticId()));
        Call("Initialize", new { currencies });
        Call("SubscribeIronSourceImpressions");
    }

    public void SendEvent(AnalyticsEvent sent)
    {
        switch (sent)
        {
            case DesignEvent design:
                SendDesign([.. design.Categories ?? [], design.Name], design.Value, FieldsOf(design));
                break;
            case BusinessEvent purchase:
                SendBusiness(purchase);
                break;
            case ResourceEvent change:
                SendResource(change);
                break;
            case ErrorEvent error:
                SendError(error);
                break;
            case VideoAdEvent video:
                SendVideo(video);
                break;
        }
    }

    void SendDesign(string?[] path, float? value = null, Dictionary<string, string>? fields = null) =>
        Call("Design", new { id = string.Join(':', path), value, fields });

    /// <summary>Returns the short parameters. Leaves out long ones, such as the texts of calls, which are in the log.</summary>
    static Dictionary<string, string>? FieldsOf(DesignEvent design)
    {
        var fields = design.Parameters?.Where(field => field.Value.Length <= LongestField).ToDictionary();
        return fields is { Count: > 0 } ? fields : null;
    }

    // Converted to decimal first, because 4.99 as a float is slightly less than 499 cents.
    void SendBusiness(BusinessEvent purchase) => Call("Business", new
    {
        currency = purchase.Currency,
        amount = (int)Math.Floor((decimal)purchase.Price * 100),
        itemType = purchase.ItemType,
        itemId = purchase.CleanItemId(),
        cartType = purchase.Screen,
    });

    void SendResource(ResourceEvent change) => Call("Resource", new
    {
        flow = change.OperationType switch
        {
            ResourceEvent.EType.Addition => "Source",
            ResourceEvent.EType.Substraction => "Sink",
            var other => throw new InvalidCastException($"No defined cast from {other} to type GAResourceFlowType"),
        },
        currency = LettersOf(change.ResourceType),
        amount = change.ResourceAmount,
        itemType = change.ItemType,
        itemId = change.ItemId,
    });

    void SendError(ErrorEvent error) => Call("Error", new
    {
        severity = (Enum.IsDefined(error.Severity) ? error.Severity : ESeverity.Error).ToString().ToLowerInvariant(),
        message = error.Message.Length > LongestMessage ? error.Message[..(LongestMessage - 1)] : error.Message,
    });

    void SendVideo(VideoAdEvent video)
    {
        SendDesign(video.Parts(counted: "Statistics"));
        if (video.Action == Saw)
            Call("Ad", new { action = "RewardReceived", type = "RewardedVideo", network = video.AdProvider, placement = video.Zone });
    }

    void Call(string call, object? details = null) => journal.Write("GameAnalytics", call, details);

    static string Declare(string currency)
    {
        var valid = LettersOf(currency);
        if (valid != currency) Log.Info($"Resource {currency} has no valid format for GA. Generating a valid name.");
        return valid;
    }

    static string LettersOf(string currency) => string.Concat(currency.Where(char.IsAsciiLetter));
}

/// <summary>Names that two of the analytics services spell in the same way.</summary>
static class EventNames
{
    public static string CleanItemId(this BusinessEvent purchase) => purchase.ItemId.Replace(" ", "").Replace("&", "And");

    /// <summary>
    /// Returns the parts of a video event's name. These are the action, the provider (only for a video that was seen), the zone, and the
    /// event's name. For events that are only counted, `counted` replaces the zone.
    /// </summary>
    public static string?[] Parts(this VideoAdEvent video, string counted) => video.Action switch
    {
        Saw => [nameof(Saw), video.AdProvider, video.Zone, video.Name],
        Available or NoVideos or MaxVideos => [$"{video.Action}", counted, video.Name],
        _ => [$"{video.Action}", video.Zone, video.Name],
    };
}
