/*
 * Three tasks wrap `VideoAdSystem`: one initializes it, one preloads a video and one disposes of
 * it. The preload needs the initialization first, since that is what connects the providers'
 * callbacks. Starting and stopping complete at once.
 */
namespace Gorvash.Workshop.Services;

sealed class TaskInitVideoAds : Task
{
    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart()
    {
        _videoAdSystem.Initialize();
        Complete();
    }
}

/// A network need never answer, so the wait for it is a short one.
sealed class TaskPreloadVideoAd : Task
{
    const float LongestWait = 2;

    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart() => StartRoutine(Preload());

    IEnumerator<Wait> Preload()
    {
        var answered = false;
        var deadline = Clock.RealTime + LongestWait;
        _videoAdSystem.PreloadVideo(_ => answered = true);
        // Goes on at the first answer, whatever it says, or after two seconds. A later answer only
        // sets the local flag.
        yield return Wait.Until(() => answered || Clock.RealTime >= deadline);
        Complete();
    }
}

sealed class TaskStopVideoAds : Task
{
    [Inject] readonly VideoAdSystem _videoAdSystem = null!;

    protected override void DoStart()
    {
        _videoAdSystem.Dispose();
        Complete();
    }
}
