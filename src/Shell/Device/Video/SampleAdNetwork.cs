/*
 * Plays a built-in video in place of an ad and reports its course to one listener. `Init` starts
 * `Load`, which announces a video a frame later. `ShowRewardedVideo` then runs `Play`, and
 * `ShowOfferwall` runs `Offer`. Both routines keep their widget in `_showing`, which lets only one
 * be on screen at a time, and both poll its `IsClosed`. After a rewarded video, `Play` runs `Load`
 * again, so the next one becomes available.
 */
namespace Gorvash.Shell;

sealed record Impression(double Revenue, string Precision, string AdNetwork, string Country, string AdUnit, string InstanceId);

interface IAdNetworkListener
{
    void OnAvailabilityChanged(bool isAvailable);

    void OnOpened();

    void OnStarted();

    void OnImpression(Impression shown);

    void OnEnded();

    void OnRewarded();

    void OnClosed();

    void OnShowFailed(int code);

    void OnOfferwallOpened();

    void OnOfferwallClosed();

    void OnApplicationPause(bool paused);
}

/// <summary>Takes the place of an ad network. Its only video shows the game's own toys for five seconds, and earns no money.</summary>
sealed class SampleAdNetwork : Component
{
    public const float VideoSeconds = 5;

    bool _isStarted, _hadFocus = true;
    SampleVideo? _showing;

    public IAdNetworkListener? Listener { get; set; }

    public string UserId { get; set; } = "";

    /// <summary>While true, a video stands still.</summary>
    public bool IsPaused { get; set; }

    public bool IsRewardedVideoAvailable { get; private set; }

    public bool IsOfferwallAvailable => _isStarted;

    public void ValidateIntegration()
    {
        if (UserId == "" || Listener is null) Log.Warn("#Video# The network needs a user id and a listener before it is started.");
    }

    public void Init(string appKey)
    {
        _isStarted = appKey != "";
        // While something is showing, no load is started here. `Play` loads again at its end and
        // then reads the new `_isStarted`.
        if (_showing is null) StartRoutine(Load());
    }

    public void ShowRewardedVideo()
    {
        if (IsRewardedVideoAvailable && _showing is null) StartRoutine(Play());
        else Listener?.OnShowFailed((int)EError.NoAdsToShow);
    }

    public void ShowOfferwall()
    {
        if (_isStarted && _showing is null) StartRoutine(Offer());
    }

    protected override void OnUpdate()
    {
        // The old focus is the new pause state: when focus goes from true to false, `_hadFocus` is
        // still true and the listener hears `paused: true`.
        if (Tree.Input.HasFocus != _hadFocus) Listener?.OnApplicationPause(paused: _hadFocus);
        _hadFocus = Tree.Input.HasFocus;
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.Frame;
        SetAvailable(_isStarted);
    }

    IEnumerator<Wait> Play()
    {
        var video = _showing = Node.Add(SampleVideo.Build()).Require<SampleVideo>();
        SetAvailable(false);
        Listener?.OnOpened();
        Listener?.OnStarted();
        Listener?.OnImpression(new Impression(Revenue: 0, "exact", "sample", Country: "", "rewarded_video", "toys"));

        var played = 0f;
        // Time is added after each frame's wait, and a paused frame adds 0, so the countdown
        // stands still but the close button still ends the loop.
        for (; played < VideoSeconds && !video.IsClosed; played += IsPaused ? 0 : Clock.RealDelta)
        {
            video.ShowProgress(played, VideoSeconds);
            yield return Wait.Frame;
        }

        // Closing at 3 of the 5 seconds skips this block: the listener gets `OnClosed` without
        // `OnRewarded`.
        if (played >= VideoSeconds)
        {
            Listener?.OnEnded();
            Listener?.OnRewarded();
        }
        // The widget goes before `OnClosed`, so the listener already finds the screen free. A new
        // video is still refused until `Load` has run.
        Close(video);
        Listener?.OnClosed();
        yield return Wait.For(Load());
    }

    IEnumerator<Wait> Offer()
    {
        var wall = _showing = Node.Add(SampleVideo.Build()).Require<SampleVideo>();
        wall.ShowAsOfferwall();
        Listener?.OnOfferwallOpened();
        yield return Wait.Until(() => wall.IsClosed);
        Close(wall);
        Listener?.OnOfferwallClosed();
    }

    void Close(SampleVideo video)
    {
        video.Dispose();
        video.Node.Destroy();
        _showing = null;
    }

    void SetAvailable(bool isAvailable)
    {
        IsRewardedVideoAvailable = isAvailable;
        Listener?.OnAvailabilityChanged(isAvailable);
    }
}
