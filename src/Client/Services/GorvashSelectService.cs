using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client;

/// The game's own: it narrows what the menus answer to, and knows nothing of the world behind them.
public sealed class GorvashSelectService(NodeTree tree) : ISelectService, IGameService
{
    public GameFeature Feature => GameFeature.Select;

    public string ObjectNameFilter { get; private set; } = "";

    public void Initialize() => Unlock();

    public void Lock(string objectName) => tree.Service<UIStage>().Filter.Only = ObjectNameFilter = objectName;

    public void Unlock()
    {
        ObjectNameFilter = "";
        tree.Service<UIStage>().Filter.Only = null;
    }

    public void Dispose() => Unlock();
}
