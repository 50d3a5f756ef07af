using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The tutorials live in the lobby's scene, which a match can't see. A quick match has no player, and so none of them.
sealed class GameplayTutorialService(NodeTree tree, ITutorialState? state = null) : IGameplayTutorialService
{
    public bool IsTutorialRunning => state is { IsTutorialRunning: true };

    public void SendEvent(string name)
    {
        Log.Info("#Tutorial# Send event: " + name);
        tree.Service<UIEventsEmitter>().SendEvent(name);
    }
}
