/*
 * Runs the requests for ads across several providers, with startup tasks around it. `PreloadVideo`
 * asks every provider and collects their replies in `OnReceived` and `OnNotReceived`. `ShowVideo`
 * asks one after another until one accepts, and the request ends in `OnFinished`, `OnCanceled` or
 * `OnFailed`. Those three meet in `EndRequest`, which preloads the next video and answers the
 * caller. `Initialize` has to run first, because it gives the providers their callbacks and reads
 * the server's order.
 */
using static Gorvash.Client.Kernel.VideoAdEvent.VIDEO_AD_EVENT_ACTION;

namespace Gorvash.Shell;

/// <summary>
/// Shows rewarded videos, one at a time and up to a daily limit, from the first provider that has one. No callback runs more than once.
/// </summary>
sealed class VideoAdSystem(
    VideoAdProvider[] adProviders,
    UserModel user,
    IGameStaticModel game,
    ServerTimeController serverTime,
    Preferences preferences,
    IAnalyticsProvider analytics)
{
    public static readonly Setting<int> KEY_WATCHED_VIDEOS = new("VideoAdSystem_watchedVideos", 0);
    public static readonly Setting<int> KEY_LAST_WATCHED_VIDEOS_RESET_DATE = new("VideoAdSystem_lastWatchedVideosResetDate", 0);

    /// <summary>
    /// Several preloads can wait for the same reply, but only one request to show a video is open
    /// at a time.
    /// </summary>
    Action<bool>? _onVideoReceived, _onVideoShown;
    Action? _onOfferwallOpened, _onOfferwallClosed;
    /// <summary>
    /// When empty, `AskProviders` takes the providers in the order of the constructor's array.
    /// </summary>
    EProvider[] _adProvidersOrder = [];
    /// <summary>
    /// Replies since the last preload. Only when it reaches the number of providers is "no video"
    /// certain.
    /// </summary>
    int _adProviderReplies;
    bool _adProviderTracked, _showingVideo;
    string? _context;

    public int WatchedVideos
    {
        get => preferences.Get(KEY_WATCHED_VIDEOS);
        private set => preferences.Set(KEY_WATCHED_VIDEOS, value);
    }

    public int MaxDailyVideos => Configuration.max_daily_video_ads;

    public bool IsMaxWatchedVideosReached => WatchedVideos >= MaxDailyVideos;

    public bool IsVideoAvailable => !IsMaxWatchedVideosReached && adProviders.Any(provider => provider.IsVideoAvailable);

    public bool IsOfferwallAvailable => InServerOrder.Any(provider => provider.IsOfferwallAvailable);

    ConfigurationStaticModel Configuration => game.GetConfiguration() ?? new();

    /// <summary>
    /// A network without a provider here adds nothing, and a provider that the server doesn't name
    /// is left out.
    /// </summary>
    IEnumerable<VideoAdProvider> InServerOrder =>
        _adProvidersOrder.SelectMany(network => adProviders.Where(provider => provider.AdProvider == network));

    public void Initialize()
    {
        Trace("Video system initializating...");
        _showingVideo = false;
        ResetCountOnANewDay();
        _adProvidersOrder = [.. (Configuration.video_ad_providers_order ?? []).Select(Network).Where(it => it != EProvider.MaxServiceId)];
        foreach (var provider in adProviders)
        {
            provider.UserId = user.Id;
            // Set before `provider.Initialize`, so that a provider can report from within that
            // call.
            provider.Callbacks = new(OnReceived, OnNotReceived, OnFinished, OnCanceled, OnFailed, OnOfferwallOpened, OnOfferwallClosed);
            provider.Initialize();
        }
        Trace("Video system initialization DONE.");
    }

    public void Dispose()
    {
        Trace("Video system disposing...");
        foreach (var provider in adProviders) provider.Dispose();
        Trace("Video system dispose DONE.");
    }

    /// <summary>Loads a video in advance. The callback gets true if a video is available.</summary>
    public void PreloadVideo(Action<bool>? callback = null)
    {
        Trace("Preloading video.");
        if (!Configuration.video_ads_enabled)
        {
            Refuse("Canceling video preload. Video Ads are disabled in the config file.", callback);
            return;
        }

        // Each preload counts and tracks its replies afresh.
        _adProviderReplies = 0;
        _adProviderTracked = false;
        if (IsMaxWatchedVideosReached)
        {
            Refuse("Unable to preload videos. Max videos reached.", callback);
            return;
        }

        // Adds to the callbacks that still wait, so two preloads in a row are both answered by the
        // first result.
        _onVideoReceived += callback;
        Trace("Trying to preload videos for each provider.");
        foreach (var provider in adProviders) provider.PreloadVideo();
        // Without providers no reply would ever come, and the callback would wait for ever.
        if (adProviders.Length == 0) Answer(ref _onVideoReceived, false);
    }

    /// <summary>Shows a video, unless one is already playing. The callback gets true if the reward was earned.</summary>
    public void ShowVideo(string context, Action<bool>? callback = null)
    {
        Trace("Trying to show video");
        if (!Configuration.video_ads_enabled)
        {
            Refuse("Canceling visualization. Video Ads are disabled in the config file.", callback);
            return;
        }
        if (IsMaxWatchedVideosReached)
        {
            analytics.SendEvent(new VideoAdEvent(MaxVideos, context));
            Refuse("Canceling visualization. Max videos reached as configured in the config file.", callback);
            return;
        }

        // A refusal answers only the new caller. The running video keeps its `_context` and its
        // callback.
        if (_showingVideo)
        {
            Refuse("Canceling visualization. Already showing a video.", callback);
            return;
        }

        _context = context;
        AskProviders(callback);
    }

    public bool ShowOfferwall(Action? onOpened, Action? onClosed)
    {
        // Stored before the providers are asked, because one may open its offerwall during the
        // call.
        _onOfferwallOpened = onOpened;
        _onOfferwallClosed = onClosed;
        // `Any` stops at the first provider that accepts, so at most one offerwall opens. The
        // result is false if none does.
        return InServerOrder.Any(provider => provider.ShowOfferWall());
    }

    /// <summary>
    /// `TryParse` also accepts numbers, so "42" would pass without `IsDefined`. Unknown names
    /// become `MaxServiceId`, which `Initialize` filters out.
    /// </summary>
    static EProvider Network(string name) =>
        Enum.TryParse<EProvider>(name, ignoreCase: true, out var network) && Enum.IsDefined(network) ? network : EProvider.MaxServiceId;

    void ResetCountOnANewDay()
    {
        var now = serverTime.GetServerTimestamp();
        // On the first run the reset date becomes now, so the comparison below finds the same day.
        if (!preferences.Has(KEY_LAST_WATCHED_VIDEOS_RESET_DATE)) preferences.Set(KEY_LAST_WATCHED_VIDEOS_RESET_DATE, now);

        var lastReset = DateTime.UnixEpoch.AddSeconds(preferences.Get(KEY_LAST_WATCHED_VIDEOS_RESET_DATE));
        // Compares calendar days, not 24 hours: a reset at second 86399 and a start at second
        // 86400 lie on different days, and the count starts again.
        if (lastReset.Date == serverTime.GetServerTime().Date) return;

        preferences.Set(KEY_LAST_WATCHED_VIDEOS_RESET_DATE, now);
        WatchedVideos = 0;
    }

    void AskProviders(Action<bool>? callback)
    {
        // The callback and the flag come before the loop, because a provider may report its result
        // from inside `ShowVideo`.
        _onVideoShown = callback;
        _showingVideo = true;
        Trace(_adProvidersOrder.Length > 0 ? "Showing video in server order." : "Showing video in default order.");

        // A provider that reports its own failure has ended the request. If the next one still played its video, there would be no reward.
        foreach (var provider in _adProvidersOrder.Length > 0 ? InServerOrder : adProviders)
            if (provider.ShowVideo() || !_showingVideo) return;
        // Nobody accepted and nobody reported a failure, so the request is ended here and the
        // caller gets false.
        OnFailed();
    }

    void OnReceived()
    {
        Trace("Received new video.");
        _showingVideo = false;
        _adProviderReplies++;
        TrackOnce(Available);
        // The first video answers everyone at once. With replies no, yes, no, the second gives
        // true, and the third reaches the full count but finds no callback left.
        Answer(ref _onVideoReceived, true);
    }

    void OnNotReceived()
    {
        Trace("Recived NO new video.");
        // A single refusal proves nothing while other providers may still have a video.
        if (++_adProviderReplies < adProviders.Length) return;

        TrackOnce(NoVideos);
        Answer(ref _onVideoReceived, false);
    }

    void OnFinished(string providerId, bool rewarded)
    {
        Trace($"Video has finished. Rewarded: {rewarded}");
        analytics.SendEvent(new VideoAdEvent(Saw, _context, providerId));
        // Counts towards the daily limit even without a reward. It comes before `EndRequest`,
        // whose preload checks the limit: after the 10th of 10 videos, nothing more is loaded.
        WatchedVideos++;
        EndRequest("Preloading the next video after finishing one.", rewarded);
    }

    void OnCanceled()
    {
        Trace("Video has been canceled by the user.");
        analytics.SendEvent(new VideoAdEvent(Cancelled, _context));
        EndRequest("Preloading the next video after canceling one.", rewarded: false);
    }

    void OnFailed()
    {
        Trace("Video failed to be shown.");
        EndRequest("Preloading the next video after failing to show the previous one.", rewarded: false);
    }

    void OnOfferwallOpened() => TellOfOfferwall("opened", "OfferwallOpened", _onOfferwallOpened);

    void OnOfferwallClosed() => TellOfOfferwall("closed", "OfferwallClosed", _onOfferwallClosed);

    void TellOfOfferwall(string what, string eventName, Action? callback)
    {
        Trace("Offerwall " + what);
        analytics.SendEvent(new DesignEvent(eventName, Categories: ["Offerwall"]));
        callback?.Invoke();
    }

    void EndRequest(string line, bool rewarded)
    {
        _showingVideo = false;
        Trace(line);
        PreloadVideo();
        // Comes last, when the flag is already cleared, so the callback may ask for another video
        // straight away.
        Answer(ref _onVideoShown, rewarded);
    }

    void TrackOnce(VideoAdEvent.VIDEO_AD_EVENT_ACTION action)
    {
        // One event for each preload, however many providers reply, because `PreloadVideo` clears
        // the flag.
        if (!_adProviderTracked) analytics.SendEvent(new VideoAdEvent(action));
        _adProviderTracked = true;
    }

    static void Answer(ref Action<bool>? waiting, bool answer)
    {
        (var callback, waiting) = (waiting, null);
        callback?.Invoke(answer);
    }

    static void Refuse(string reason, Action<bool>? callback)
    {
        Trace(reason);
        callback?.Invoke(false);
    }

    static void Trace(string line) => Log.Info("#Video# " + line);
}

/// <summary>
/// Completes at once, without waiting for any network to be ready.
/// </summary>
sealed class TaskInitVideoAds : Task
{
    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart()
    {
        _videoAdSystem.Initialize();
        Complete();
    }
}

/// <summary>Loads a video in advance. The wait for it is short, because a network may never answer.</summary>
sealed class TaskPreloadVideoAd : Task
{
    const float LongestWait = 2;

    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart() => StartRoutine(Preload());

    IEnumerator<Wait> Preload()
    {
        var answered = false;
        var deadline = Clock.RealTime + LongestWait;
        // The answer itself is ignored: true and false both end the wait.
        _videoAdSystem.PreloadVideo(_ => answered = true);
        yield return Wait.Until(() => answered || Clock.RealTime >= deadline);
        Complete();
    }
}

/// <summary>
/// Passes the shutdown on to the providers through the system.
/// </summary>
sealed class TaskStopVideoAds : Task
{
    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart()
    {
        _videoAdSystem.Dispose();
        Complete();
    }
}
