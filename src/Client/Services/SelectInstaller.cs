/*
 * Registers one GorvashSelectService, to which both ISelectService and IGameService resolve.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SelectInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<GorvashSelectService>().As<ISelectService, IGameService>().SingleInstance();
}
