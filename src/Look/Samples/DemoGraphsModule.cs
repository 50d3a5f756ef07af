using System.Reflection;
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Module = Autofac.Module;

namespace Gorvash.Look;

/// <summary>Lets a sample's graphs name the actions of its assembly.</summary>
public sealed class DemoGraphsModule(Assembly actions) : Module
{
    protected override void Load(ContainerBuilder builder) =>
        builder.Register(scope => new FsmGraphLibrary(scope.Resolve<ContentFiles>().PathOf("graphs"), actions)).SingleInstance();
}
