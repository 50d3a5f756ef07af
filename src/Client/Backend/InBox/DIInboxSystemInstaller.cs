using Autofac;

namespace Gorvash.Client.Backend;

/// The messages that the server holds for the player.
public sealed class DIInboxSystemInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CoreInBoxSystem>().AsSelf().As<IInBoxSystem>().SingleInstance();
        builder.RegisterCall<CallInBoxRefresh>();
        builder.RegisterCall<CallInBoxDelete>();
        builder.RegisterCall<CallInBoxClaim>();
    }
}
