using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.MatchView;

/// <summary>Creates the part of the client that a sample needs, without a server, the boot or a signed-in player.</summary>
public static class Showroom
{
    public static NodeTree NewTree(bool audible = false, Action<ContainerBuilder>? install = null)
    {
        var kernel = new Kernel(new KernelSettings(), TaskManager.Of("BootTasks"));
        var tree = new NodeTree(install: builder =>
        {
            builder.RegisterModule(new EngineModule(ContentFolder.Root, audible: audible));
            builder.RegisterModule<AudioModule>();
            builder.RegisterModule<MatchViewModule>();
            builder.RegisterInstance(kernel);
            builder.Register(_ => QuickMatch.Content.Data).SingleInstance();
            install?.Invoke(builder);
        });
        tree.Add(new Node("Kernel") { kernel });
        return tree;
    }
}
