using System.Runtime;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

/// <summary>
/// Plays the start of a match beforehand, on another thread, without picture or sound.
/// Code is compiled when it first runs, which would delay the first shop, shot and hit of a session by several pictures each.
/// </summary>
public static class DryRun
{
    /// <summary>`Seconds` is enough for a shop, a crowd and all ultimates. `MoreSeconds` shows the runtime what is called often.</summary>
    const float Seconds = 24, MoreSeconds = 8, Step = 1f / 20;

    /// <summary>Seconds of the match per picture. Drawing is slower than playing, and all that is drawn lasts at least this long.</summary>
    const float SecondsPerPicture = .25f;

    public static AsyncTask Begin() => HeavyWork.Run(() =>
    {
        try
        {
            Play();
        }
        catch (Exception error)
        {
            Log.Warn($"The dry run of a match failed, so the first real one may stutter: {error}");
        }
    });

    /// <summary>
    /// Frees about 200 MB of garbage that the game's start and the dry run leave.
    /// The whole program stops twice for some hundredths of a second, so call this at a moment when that doesn't disturb.
    /// </summary>
    public static AsyncTask GiveMemoryBack() => AsyncTask.Run(() =>
    {
        const int RestMs = 100;

        // The second collection could do all of it, but that would take twice as long, and the music would break off.
        GC.Collect();
        Thread.Sleep(RestMs);
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        // Native libraries have freed another 30 MB, which the allocator on Linux only gives back on request.
        if (OperatingSystem.IsLinux()) TrimNativeHeap(bytesToKeep: 0);
    });

    [DllImport("libc.so.6", EntryPoint = "malloc_trim")]
    static extern int TrimNativeHeap(nuint bytesToKeep);

    static void Play()
    {
        using var onlyErrors = Log.Capture((level, line) => Log.Sink(level, $"In the dry run: {line}"), LogLevel.Error);
        using var tree = Showroom.NewTree();
        var match = new QuickMatch { Autopilot = new FighterPilot(), Rules = config => new CrowdRules(config) };
        tree.LoadScene(nameof(DryRun), SceneMode.Single).Add(new Node("QuickMatch") { match });

        using var pictures = new UnseenPictures(tree);
        tree.ScreenSize = new(640, 360);
        PlayUntil(Seconds);
        WaitForCompiler();
        PlayUntil(Seconds + MoreSeconds);
        WaitForCompiler();

        void PlayUntil(float time)
        {
            while (tree.Clock.Time < time)
            {
                tree.Run(SecondsPerPicture, Step);
                pictures.Prepare();
            }
        }
    }

    /// <summary>
    /// Waits until the runtime has recompiled the methods that are called often.
    /// It only starts with that once no new method has been called for a tenth of a second.
    /// A match always calls new ones, so without this pause it would run on slow code for a long time.
    /// </summary>
    static void WaitForCompiler()
    {
        const int PauseMs = 150, MostPauses = 20;

        var compiled = -1L;
        for (var pause = 0; pause < MostPauses && compiled != JitInfo.GetCompiledMethodCount(); pause++)
        {
            compiled = JitInfo.GetCompiledMethodCount();
            Thread.Sleep(PauseMs);
        }
    }
}
