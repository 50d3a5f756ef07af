/*
 * Registers ShareService as one instance for all classes that resolve it.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class ShareInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<ShareService>().SingleInstance();
}
