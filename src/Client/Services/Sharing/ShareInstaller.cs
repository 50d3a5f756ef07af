/*
 * Registers ShareService as a single instance, shared by the classes that ask for it.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client.Services;

sealed class ShareInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<ShareService>().SingleInstance();
}
