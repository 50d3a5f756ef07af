using System.Reflection.Metadata;
using Gorvash.Engine;
using Gorvash.GameData;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Game.SceneRefresher))]

namespace Gorvash.Game;

/// <summary>For ./look: ends a scene when its code or content has changed. The caller takes the change and opens the scene again.</summary>
sealed class SceneRefresher : Component
{
    /// <summary>Time to wait after the last change, since an editor may write a file in several steps.</summary>
    const int RestMs = 100;

    /// <summary>Whether the program was started by `dotnet watch`, which sets this variable.</summary>
    public static readonly bool IsOn = Environment.GetEnvironmentVariable("DOTNET_WATCH") == "1";

    static readonly FileSystemWatcher? Content = IsOn ? WatchContent() : null;

    /// <summary>Value of `Environment.TickCount64` at the last change, or 0 if nothing has changed.</summary>
    static long _changedAt;

    /// <summary>Notes a change. The runtime calls this on another thread after it has applied new code.</summary>
    public static void UpdateApplication(Type[]? changed) => Volatile.Write(ref _changedAt, Environment.TickCount64);

    public static bool TakeChange()
    {
        if (Interlocked.Exchange(ref _changedAt, 0) == 0) return false;

        MatchContent.Reload();
        return true;
    }

    protected override void OnUpdate()
    {
        // At the second update, the first picture is on the screen.
        if (IsOn && Clock.Frame == 2) Console.WriteLine($"{DateTime.Now:HH:mm:ss} drawn");

        var changedAt = Volatile.Read(ref _changedAt);
        if (changedAt != 0 && Environment.TickCount64 - changedAt > RestMs) Tree.Quit();
    }

    static FileSystemWatcher WatchContent()
    {
        var watcher = new FileSystemWatcher(ContentFolder.Root) { IncludeSubdirectories = true };
        watcher.Changed += (_, _) => UpdateApplication(null);
        watcher.Created += (_, _) => UpdateApplication(null);
        watcher.Deleted += (_, _) => UpdateApplication(null);
        watcher.Renamed += (_, _) => UpdateApplication(null);
        watcher.EnableRaisingEvents = true;
        return watcher;
    }
}
