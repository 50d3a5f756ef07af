using Autofac;

namespace Gorvash.Workshop;

/// Lets a sample's graphs name the workshop's actions.
sealed class DemoGraphsModule : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.Register(scope => new FsmGraphLibrary(scope.Resolve<ContentFiles>().PathOf("graphs"), ThisAssembly)).SingleInstance();
}
