using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// Serves the relay's client and then the machine, in each picture. A restart ends any match along with them.
/// A client without screens has rooms but plays no matches.
sealed class GameMultiplayerService(
    NodeTree tree,
    RelayClient relay,
    Lazy<MultiplayerMachine> machine,
    Lazy<SimWrapper> sim,
    IGameplaySceneLoader[] scenes) : IGameService
{
    Node? _node;
    SimWrapper? _sim;

    public GameFeature Feature => GameFeature.Multiplayer;

    public void Initialize()
    {
        if (scenes is []) return;

        _node ??= tree.Add(new Node("Multiplayer") { machine.Value });
        _sim = sim.Value;
        machine.Value.Initialize();
    }

    public void Tick(float deltaTime)
    {
        relay.Service();
        if (_node is not null) machine.Value.Tick(deltaTime);
    }

    public void Dispose()
    {
        if (_node is not null) machine.Value.Dispose();
        _sim?.FinishSim(disconnect: true);
        relay.Dispose();
    }
}
