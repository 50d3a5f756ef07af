using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Game;

/// On a desktop, to be in the background is to be minimised.
sealed class WindowWatcher(GameWindow window, RestartManager restartManager) : Component
{
    bool _wasMinimized;

    protected override void OnUpdate()
    {
        if (window.IsMinimized != _wasMinimized) restartManager.OnApplicationPause(_wasMinimized = !_wasMinimized);
    }
}
