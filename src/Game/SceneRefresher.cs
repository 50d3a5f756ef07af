using System.Reflection.Metadata;
using Gorvash.Engine;
using Gorvash.GameData;

[assembly: MetadataUpdateHandler(typeof(Gorvash.Game.SceneRefresher))]

namespace Gorvash.Game;

/// <summary>Ends a scene once its code or its content has changed, for ./look. Whoever showed it then takes the change, and opens it anew.</summary>
sealed class SceneRefresher : Component
{
    /// <summary>An editor may write a file in several steps.</summary>
    const int RestMs = 100;

    /// <summary>`dotnet watch` tells it to what it starts.</summary>
    public static readonly bool IsOn = Environment.GetEnvironmentVariable("DOTNET_WATCH") == "1";

    static readonly FileSystemWatcher? Content = IsOn ? WatchContent() : null;

    /// <summary>0 while nothing has.</summary>
    static long _changedAt;

    /// <summary>The runtime calls it on a thread of its own, once the new code is in.</summary>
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
