using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class FriendsModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<FriendsService>().AsSelf().As<IGameService>().SingleInstance();
        builder.RegisterType<ChatPrivateMessageHandler>().AsSelf().As<IGameService>().SingleInstance();
    }
}
