/*
 * Registers TaskService so that each dependency on it is given a new one.
 */
using Autofac;
using Gorvash.Client.Kernel;

namespace Gorvash.Client;

sealed class TaskServiceInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterOnNode<TaskService>().InstancePerDependency();
}
