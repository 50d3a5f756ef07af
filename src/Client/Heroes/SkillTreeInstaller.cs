/*
 * Registers the service that creates skill trees and buys nodes as a single instance.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class SkillTreeInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<SkillTreeService>().SingleInstance();
}
