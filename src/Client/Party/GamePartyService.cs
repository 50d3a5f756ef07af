using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Runs the room's graph and then the match's, in each picture. A client without screens has no party.</summary>
sealed class GamePartyService(
    NodeTree tree,
    RelayClientWrapper relay,
    PartyService party,
    PartyRoomMachine room,
    PartyMultiplayerMachine match,
    PartyDoor door,
    IGameplaySceneLoader[] scenes) : IGameService
{
    Node? _node;

    public GameFeature Feature => GameFeature.Party;

    public void Initialize()
    {
        if (scenes is []) return;

        _node ??= tree.Add(new Node("Party") { new Node("PartyRoom") { room }, new Node("PartyMatch") { match } });
        room.Initialize();
        match.Initialize();
        party.Initialize();
        relay.AddCallbacks(door);
    }

    public void Tick(float deltaTime)
    {
        room.Tick(deltaTime);
        match.Tick(deltaTime);
        door.Tick();
    }

    public void Dispose()
    {
        relay.RemoveCallbacks(door);
        party.Dispose();
        match.Dispose();
        room.Dispose();
    }
}

sealed class PartyModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PartyPlayerMemberModelsRepository>().SingleInstance();
        builder.RegisterType<PartyService>().AsSelf().As<ICheckPartyStateService>().SingleInstance();
        builder.RegisterType<PartyDoor>().SingleInstance();
        builder.RegisterType<PartyRoomMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<PartyMultiplayerMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<GamePartyService>().As<IGameService>().SingleInstance();

        builder.RegisterType<PartyChatService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<PartyNameGenerationService>().SingleInstance();
        builder.RegisterType<PartyInvitationSystem>().AsSelf().As<IGameService, IPartyInvitationReceiver>().SingleInstance();
        builder.RegisterType<PartyReturn>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<PartyInvitationUseCases>().SingleInstance();
        builder.RegisterType<KnownNames>().SingleInstance();
    }
}
