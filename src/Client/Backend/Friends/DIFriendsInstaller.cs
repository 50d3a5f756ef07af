using Autofac;

namespace Gorvash.Client.Backend;

/// Friends, and what the server keeps of the chat.
public sealed class DIFriendsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<FriendsSystem>().SingleInstance();
        builder.RegisterCall<CallInvite>();
        builder.RegisterCall<CallAccept>();
        builder.RegisterCall<CallCancel>();
        builder.RegisterCall<CallRefresh>();
        builder.RegisterCall<CallSendGift>();
        builder.OverwriteCall<CallRemove, GorvashDeleteFriendCall>();
        builder.RegisterCall<CallAddMessage>();
        builder.RegisterCall<CallGetHistory>();
    }
}
