using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Game;

/// <summary>On a desktop, to be in the background is to be minimised. The game goes on there, without its music; what calls the player back is heard.</summary>
sealed class WindowWatcher(GameWindow window, RestartManager restartManager, MusicService music, bool hasOwnServer) : Component
{
    bool _wasMinimized;

    protected override void OnUpdate()
    {
        if (window.IsMinimized == _wasMinimized) return;

        _wasMinimized = window.IsMinimized;
        music.IsHushed = _wasMinimized;

        // A server in this program has slept when the game did, and neither has missed anything.
        restartManager.IsMinimizedCheckDisabled = hasOwnServer;
        restartManager.OnApplicationPause(_wasMinimized);
    }
}
