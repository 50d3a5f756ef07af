using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// The messages that the server holds for the player.
sealed class DIInboxSystemInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CoreInBoxSystem>().AsSelf().As<IInBoxSystem>().SingleInstance();
    }
}
