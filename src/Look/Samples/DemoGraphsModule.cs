using System.Reflection;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Module = Autofac.Module;

namespace Gorvash.Look;

/// <summary>Gives a sample a library of graphs that can use the actions in the given assembly.</summary>
public sealed class DemoGraphsModule(Assembly actions) : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.Register(scope => new FsmGraphLibrary(scope.Resolve<ContentFiles>().PathOf("graphs"), actions)).SingleInstance();
}
