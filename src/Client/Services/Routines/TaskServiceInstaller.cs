/*
 * Registers TaskService per dependency, so each class that asks for it gets a separate one.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client.Services;

sealed class TaskServiceInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterOnNode<TaskService>().InstancePerDependency();
}
