/*
 * Registers the hero road as a single instance that its users share.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class HeroRoadsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<HeroRoadsSystem>().SingleInstance();
}
