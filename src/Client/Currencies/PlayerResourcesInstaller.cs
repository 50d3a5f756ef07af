using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class PlayerResourcesInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PlayerResourcesService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<MissingResourcesExchangeAnalyticsService>().SingleInstance();
    }
}
