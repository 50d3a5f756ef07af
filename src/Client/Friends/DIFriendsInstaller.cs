using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

/// Friends, and what the server keeps of the chat.
sealed class DIFriendsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<FriendsSystem>().SingleInstance();
    }
}
