using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Updates the relay client and then the `MultiplayerMachine` in each picture. A restart of the
/// client ends any match. Without screens, the client can enter rooms but plays no matches.
/// </summary>
sealed class GameMultiplayerService(
    NodeTree tree,
    RelayClientWrapper relay,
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

sealed class MultiplayerModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<UdpTransport>().As<IRelayTransport>().SingleInstance();
        builder.RegisterType<RelayClientWrapper>().SingleInstance();
        builder.RegisterType<MultiplayerClientService>().SingleInstance();
        builder.RegisterType<BotsService>().SingleInstance();
        builder.RegisterType<MultiplayerBotsService>().SingleInstance();
        builder.RegisterType<MatchmakingService>().SingleInstance();

        // These two hear each report before the machine does.
        builder.RegisterType<RoomAgreement>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<PlayerCustomPropertiesService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<GameMultiplayerService>().As<IGameService>().SingleInstance();

        builder.RegisterType<MultiplayerAnalyticsService>().SingleInstance();
        builder.RegisterType<RemoteMatchService>().SingleInstance();
        builder.RegisterType<SimWrapper>().SingleInstance();
        builder.RegisterType<MissedMatchService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<MatchLines>().As<IMatchLines>().SingleInstance();
        builder.RegisterType<MultiplayerCachedInfoService>().AsSelf().As<IMatchMachine>().SingleInstance();
        builder.RegisterType<MultiplayerEventsEmitter>().AsSelf().As<IMatchMachine>().SingleInstance();
        builder.RegisterType<MultiplayerMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
    }
}
