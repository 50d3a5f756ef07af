/*
 * Registers SettingsService as one instance for all classes that use it.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SettingsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<SettingsService>().SingleInstance();
}
