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

    /// <summary>Without the texts of calls, which are in the log.</summary>
    static Dictionary<string, string>? FieldsOf(DesignEvent design)
    {
        var fields = design.Parameters?.Where(field => field.Value.Length <= LongestField).ToDictionary();
        return fields is { Count: > 0 } ? fields : null;
    }

    // By way of its decimal digits: as a float, 4.99 lies just under 499 cents.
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

/// <summary>The spellings that two of the services share.</summary>
static class EventNames
{
    public static string CleanItemId(this BusinessEvent purchase) => purchase.ItemId.Replace(" ", "").Replace("&", "And");

    /// <summary>The action, the provider of a video that was seen, where it was (or a word for what is only counted), and the event's name.</summary>
    public static string?[] Parts(this VideoAdEvent video, string counted) => video.Action switch
    {
        Saw => [nameof(Saw), video.AdProvider, video.Zone, video.Name],
        Available or NoVideos or MaxVideos => [$"{video.Action}", counted, video.Name],
        _ => [$"{video.Action}", video.Zone, video.Name],
    };
}
