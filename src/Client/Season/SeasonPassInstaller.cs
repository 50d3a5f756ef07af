/*
 * Registers the season pass system and its remote service as singletons, the system also as a game
 * service.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SeasonPassInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SeasonPassEventsSystem>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<SeasonPassRemoteService>().SingleInstance();
    }
}
