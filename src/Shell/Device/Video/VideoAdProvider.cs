/*
 * Defines what `VideoAdSystem` needs from an ad network. The system sets `UserId` and `Callbacks`
 * and then calls `Initialize`. Results of later requests come back through the callbacks, not
 * through return values.
 */
namespace Gorvash.Shell;

/// <summary>
/// The server's order names these members. `MaxServiceId` is no network: `VideoAdSystem` uses it
/// for a name that it doesn't know.
/// </summary>
enum EProvider { None = -1, EngineAds, CharBoost, Flurry, AdColony, SuperSonic, IronSource, MaxServiceId }

/// <summary>What a provider tells the system.</summary>
sealed record VideoCallbacks(
    Action OnVideoReceivedAction,
    Action OnVideoNotReceivedAction,
    Action<string, bool> OnVideoFinishedAction,
    Action OnVideoCanceledAction,
    Action OnVideoPlaybackFailed,
    Action OfferwallOpened,
    Action OfferwallClosed);

/// <summary>One ad network.</summary>
abstract class VideoAdProvider
{
    public abstract EProvider AdProvider { get; }

    /// <summary>
    /// Null until `VideoAdSystem.Initialize` sets it, so a provider can't report anything earlier.
    /// </summary>
    public VideoCallbacks Callbacks { get; set; } = null!;

    public abstract string UserId { set; }

    public abstract bool IsVideoAvailable { get; }

    public abstract bool IsOfferwallAvailable { get; }

    public abstract void Initialize();

    public abstract void Dispose();

    public abstract void PreloadVideo();

    /// <summary>Returns whether the provider has accepted the request.</summary>
    public abstract bool ShowVideo();

    public abstract bool ShowOfferWall();
}

readonly record struct StartedVideo(string Type) : IMessageBusEvent;

readonly record struct ClosedVideo(string Type) : IMessageBusEvent;

readonly record struct RewardedVideo : IMessageBusEvent;

readonly record struct EndedVideo : IMessageBusEvent;

readonly record struct FailedVideo : IMessageBusEvent;
