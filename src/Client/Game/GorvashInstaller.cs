using Autofac;
using Gorvash.Client.Backend;
using Gorvash.Client.Services;

namespace Gorvash.Client.Game;

/// The features, one module each. They are started and ticked in this order.
public sealed class GorvashInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<DIBuildingServiceInstaller>();
        builder.RegisterModule<DICharactersInstaller>();
        builder.RegisterModule<DIQuestsSystemInstaller>();
        builder.RegisterModule<DIPurchasesInstaller>();
        builder.RegisterModule<DIInboxSystemInstaller>();
        builder.RegisterModule<DIFriendsInstaller>();
        builder.RegisterModule<DIRankingInstaller>();
        builder.RegisterModule<AudioModule>();
    }
}
