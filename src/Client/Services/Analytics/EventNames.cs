using Gorvash.Client.Kernel;
using static Gorvash.Client.Kernel.VideoAdEvent.VIDEO_AD_EVENT_ACTION;

namespace Gorvash.Client;

/// The spellings that two of the services share.
static class EventNames
{
    public static string CleanItemId(this BusinessEvent purchase) => purchase.ItemId.Replace(" ", "").Replace("&", "And");

    /// The action, the provider of a video that was seen, where it was (or a word for what is only counted), and the event's name.
    public static string?[] Parts(this VideoAdEvent video, string counted) => video.Action switch
    {
        Saw => [nameof(Saw), video.AdProvider, video.Zone, video.Name],
        Available or NoVideos or MaxVideos => [$"{video.Action}", counted, video.Name],
        _ => [$"{video.Action}", video.Zone, video.Name],
    };
}
