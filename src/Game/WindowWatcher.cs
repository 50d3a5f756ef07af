using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Game;

/// On a desktop, to be in the background is to be minimised.
sealed class WindowWatcher(GameWindow window, RestartManager restartManager) : Component
{
    bool wasMinimized;

    protected override void OnUpdate()
    {
        if (window.IsMinimized != wasMinimized) restartManager.OnApplicationPause(wasMinimized = !wasMinimized);
    }
}
