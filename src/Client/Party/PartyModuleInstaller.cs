/*
 * Registers the party's classes with Autofac as single instances, so whatever resolves one of them
 * shares its state with the others.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class PartyModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PartyPlayerMemberModelsRepository>().SingleInstance();
        // `As` alone would hide the concrete type. `AsSelf` keeps it resolvable, and both lookups
        // give the same instance.
        builder.RegisterType<PartyService>().AsSelf().As<ICheckPartyStateService>().SingleInstance();
        builder.RegisterType<PartyDoor>().SingleInstance();
        // Autofac doesn't dispose an externally owned instance, so its user must end it.
        builder.RegisterType<PartyRoomMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<PartyMultiplayerMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
        builder.RegisterType<GamePartyService>().As<IGameService>().SingleInstance();

        builder.RegisterType<PartyChatService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<PartyNameGenerationService>().SingleInstance();
        builder.RegisterType<PartyInvitationSystem>().AsSelf().As<IGameService, IPartyInvitationReceiver>().SingleInstance();
        builder.RegisterType<PartyInvitationUseCases>().SingleInstance();
    }
}
