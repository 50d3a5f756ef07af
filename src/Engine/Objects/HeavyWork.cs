namespace Gorvash.Engine;

/// <summary>
/// Runs long preparations in the background, on at most as many threads as there are processors: more would slow the pictures down.
/// The game's thread pool has more threads than that, so calls to the server, which need it too, don't wait for this work.
/// </summary>
public static class HeavyWork
{
    /// <summary>Hides its scheduler, so that what such work starts itself runs on the thread pool, as after `Task.Run`.</summary>
    internal static readonly TaskFactory Workers = new(
        CancellationToken.None,
        TaskCreationOptions.HideScheduler,
        TaskContinuationOptions.None,
        new ConcurrentExclusiveSchedulerPair(TaskScheduler.Default, Environment.ProcessorCount).ConcurrentScheduler);

    public static Task Run(Action work) => Workers.StartNew(work);
}
