/*
 * Registers the token entities as a single instance that is also reachable as an `IGameService`.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class TokenEntitiesInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<TokenEntitySystem>().AsSelf().As<IGameService>().SingleInstance();
}
