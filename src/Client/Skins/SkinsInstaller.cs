/*
 * Registers both skin services by their own types, each as one instance shared by whoever asks.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SkinsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<SkinSystem>().SingleInstance();
        builder.RegisterType<SkinObtainableService>().SingleInstance();
    }
}
