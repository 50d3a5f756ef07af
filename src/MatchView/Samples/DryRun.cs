using System.Runtime;
using System.Runtime.InteropServices;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

/// <summary>
/// Code is compiled when it first runs, which would hold up the first shop, shot and hit of a session for several pictures each.
/// So the start of a match is played beforehand, on another thread, unseen and unheard.
/// </summary>
public static class DryRun
{
    /// <summary>Enough for a shop, a crowd, and everybody's ultimate; and once more enough for the runtime to see what is called often.</summary>
    const float Seconds = 24, MoreSeconds = 8, Step = 1f / 20;

    /// <summary>Drawing costs more than playing, and nothing on the screen is over sooner than this.</summary>
    const float SecondsPerPicture = .25f;

    public static AsyncTask Begin() => AsyncTask.Run(() =>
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
    /// The start and the dry run leave more garbage than a session needs room: 200 MB. Everything stands still for a tenth of a second,
    /// so this is for a moment when nobody minds.
    /// </summary>
    public static AsyncTask GiveMemoryBack() => AsyncTask.Run(() =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);

        // The libraries leave 30 MB more, which this system keeps until it is asked.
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
    /// The runtime starts to count calls, and compiles anew what is called often, only once nothing new has been called for a tenth of
    /// a second. A match always brings something new, so without a rest it would run on slow code for long.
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
