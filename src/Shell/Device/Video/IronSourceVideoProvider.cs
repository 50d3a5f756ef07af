/*
 * Connects the ad network to the game's video callbacks. `Initialize` makes this object the
 * network's listener, `ShowVideo` asks for a video, and the network then reports through the
 * `On...` methods, which pass the news on to analytics, the message bus, the log or `Callbacks`.
 * Two flags carry state between reports: whether a video is available, and whether the current one
 * has earned its reward.
 */
namespace Gorvash.Shell;

enum EError
{
    VideoNotLoaded = -1,
    NoAdsToShow = 509,
    ServerResponseFailed = 510,
    NoInternetConnection = 520,
    PlacementCapReached = 524,
    DailyCapReached = 526,
}

sealed record IronSourceSettings(string GameId = "sample");

/// <summary>Turns the network's reports into analytics, messages and callbacks. A closed video always counts as finished.</summary>
sealed class IronSourceVideoProvider(
    SampleAdNetwork network,
    IronSourceSettings settings,
    CoreServerSettings serverSettings,
    Installation installation,
    IAnalyticsProvider analytics,
    IMessageBus bus) : VideoAdProvider, IAdNetworkListener
{
    const string Kind = "Rewarded Video";

    /// <summary>
    /// The first holds the network's last report. The second belongs to one video: `ShowVideo`
    /// clears it, `OnRewarded` sets it, and `OnClosed` hands it on.
    /// </summary>
    bool _isVideoAvailable, _isVideoRewarded;

    public override EProvider AdProvider => EProvider.IronSource;

    public override string UserId { set => network.UserId = value; }

    /// <summary>
    /// Either source is enough. Until the first report arrives, the network's own answer decides.
    /// </summary>
    public override bool IsVideoAvailable => _isVideoAvailable || network.IsRewardedVideoAvailable;

    public override bool IsOfferwallAvailable => network.IsOfferwallAvailable;

    public override void Initialize()
    {
        Trace("IronSource initializing...");
        // Comes before `Init`, so that a report made during initialization already has a receiver.
        network.Listener = this;
        if (serverSettings.IsDevelopment)
        {
            Trace("Checking IronSource integration...");
            network.ValidateIntegration();
            Trace("Checking IronSource integration DONE.");
        }
        network.Init(settings.GameId);
        Trace("IronSource initialization DONE.");
    }

    public override void Dispose()
    {
        Trace("Disposing of IronSource...");
        // Without this, the network would keep hold of this provider and go on reporting to it.
        network.Listener = null;
        Trace("Disposing of IronSource DONE.");
    }

    public override void PreloadVideo() => Trace("IronSource preloading video. IronSource does not preload rewarded videos.");

    /// <summary>
    /// True means only that the network was asked; the outcome arrives later through the listener
    /// methods. On false, `OnShowFailed` has already run the failure callback, so a caller that
    /// handles false as well would handle it twice.
    /// </summary>
    public override bool ShowVideo()
    {
        if (!IsVideoAvailable)
        {
            OnShowFailed((int)EError.VideoNotLoaded);
            return false;
        }

        // Cleared before the network is asked, so that the last video's reward doesn't carry over
        // and a report made during the call isn't wiped out.
        _isVideoRewarded = false;
        network.ShowRewardedVideo();
        return true;
    }

    public override bool ShowOfferWall()
    {
        network.ShowOfferwall();
        return network.IsOfferwallAvailable;
    }

    public void OnOpened() => Report("Opened", new StartedVideo(Kind), "opened and obtained app focus.");

    public void OnStarted() => Report("Started", new StartedVideo("Video"), "started playback.");

    public void OnEnded() => Report("Ended", new EndedVideo(), "finished playback.");

    public void OnRewarded()
    {
        Report("Rewarded", new RewardedVideo(), "rewarded");
        _isVideoRewarded = true;
    }

    /// <summary>
    /// The callback gets the reward flag as it stands now, so the reward has to be reported before
    /// the closing. It runs last, after the message and the analytics event.
    /// </summary>
    public void OnClosed()
    {
        bus.Notify(new ClosedVideo(Kind));
        analytics.SendEvent(new DesignEvent("Closed", Categories: ["Video", "IronSource", Kind]));
        Trace("IronSource Rewarded video closed and game obtained app focus.");
        Callbacks.OnVideoFinishedAction($"{AdProvider}", _isVideoRewarded);
    }

    public void OnShowFailed(int code)
    {
        // A listed code gives its name, so 509 becomes "NoAdsToShow". An unlisted one gives its
        // digits, so 600 becomes "600", and the event still has a name.
        var name = $"{(EError)code}";
        bus.Notify(new FailedVideo());
        analytics.SendEvent(new DesignEvent(name, Categories: ["Video", "IronSource", Kind, "Failed"]));
        Trace("IronSource Rewarded video failed with error " + name);
        Callbacks.OnVideoPlaybackFailed();
    }

    public void OnAvailabilityChanged(bool isAvailable)
    {
        // Stored before the callback runs, so that a callback which reads `IsVideoAvailable` finds
        // the new report taken into account.
        _isVideoAvailable = isAvailable;
        if (isAvailable) analytics.SendEvent(new DesignEvent("Received", Categories: ["Videos", "IronSource", Kind]));
        Trace(isAvailable ? "IronSource new rewarded video available." : "IronSource NO rewarded video received.");
        (isAvailable ? Callbacks.OnVideoReceivedAction : Callbacks.OnVideoNotReceivedAction)();
    }

    public void OnOfferwallOpened() => Callbacks.OfferwallOpened();

    public void OnOfferwallClosed()
    {
        Log.Info("#video# native offerwall closed");
        Callbacks.OfferwallClosed();
    }

    public void OnImpression(Impression shown)
    {
        // Taken apart by position, not by name, so the order here must follow that of
        // `Impression`. One impression gives two analytics events with the same revenue.
        var (revenue, precision, adNetwork, country, adUnit, instanceId) = shown;
        var advertisingId = Installation.Model;
        analytics.SendEvent(new AdWatchEvent("ad_watch", "USD", revenue, precision, adNetwork, country, advertisingId, installation.IDFV));
        analytics.SendEvent(new AdImpressionEvent("ad_impression", "ironSource", adNetwork, adUnit, instanceId, "USD", revenue));
    }

    public void OnApplicationPause(bool paused)
    {
        Trace($"Communicating IronSource application paused: {paused}");
        network.IsPaused = paused;
    }

    /// <summary>
    /// The type parameter keeps the message's own type in the call to `Notify`, where a plain
    /// `IMessageBusEvent` parameter would lose it. `OnEnded`, for example, sends the event "Ended"
    /// first and its message second.
    /// </summary>
    void Report<T>(string step, T message, string what) where T : IMessageBusEvent
    {
        analytics.SendEvent(new DesignEvent(step, Categories: ["Video", "IronSource", Kind]));
        bus.Notify(message);
        Trace("IronSource Rewarded video " + what);
    }

    static void Trace(string line) => Log.Info("#Video# " + line);
}
