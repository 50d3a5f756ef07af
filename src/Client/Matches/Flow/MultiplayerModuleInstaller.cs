using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.GameData;

namespace Gorvash.Client;

sealed class MultiplayerModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<RelayClient>().SingleInstance();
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
        builder.RegisterType<MultiplayerCachedInfoService>().AsSelf().As<IMatchMachine>().SingleInstance();
        builder.RegisterType<MultiplayerEventsEmitter>().AsSelf().As<IMatchMachine>().SingleInstance();
        builder.RegisterType<MultiplayerMachine>().AsSelf().As<IMatchMachine>().SingleInstance().ExternallyOwned();
    }
}
