using Autofac;

namespace Gorvash.Client.Backend;

/// Friends, and what the server keeps of the chat.
public sealed class DIFriendsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<FriendsSystem>().SingleInstance();
    }
}
