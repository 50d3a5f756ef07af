using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Game;

/// <summary>
/// Tells the game when its window is minimised or restored.
/// A minimised game goes on without its music; sounds that call the player back are still heard.
/// </summary>
sealed class WindowWatcher(GameWindow window, RestartManager restartManager, MusicService music, bool hasOwnServer) : Component
{
    bool _wasMinimized;

    protected override void OnUpdate()
    {
        if (window.IsMinimized == _wasMinimized) return;

        _wasMinimized = window.IsMinimized;
        music.IsHushed = _wasMinimized;

        // A server in this program is suspended whenever the game is, as when the machine sleeps.
        // Neither misses anything, so no restart is needed.
        restartManager.IsMinimizedCheckDisabled = hasOwnServer;
        restartManager.OnApplicationPause(_wasMinimized);
    }
}
