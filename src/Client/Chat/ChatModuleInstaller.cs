using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class ChatModuleInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ChatSettings>().SingleInstance();
        builder.RegisterType<ChatClient>().SingleInstance();
        builder.RegisterType<ChatService>().AsSelf().As<IGameService>().SingleInstance();
    }
}
