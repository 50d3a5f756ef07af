using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// Starts and ticks the services of its scene in the order of their registration. The scene's scope disposes of them, newest first.
public sealed class ServiceRunner : Component
{
    ITickable[] tickables = [];

    protected override void OnCreated()
    {
        foreach (var service in Own<IInitializable>()) service.Initialize();
        tickables = Own<ITickable>();
    }

    protected override void OnUpdate()
    {
        foreach (var service in tickables) service.Tick(Clock.Delta);
    }

    /// A scene's scope also lists the services of the main one, which has a runner of its own.
    T[] Own<T>()
    {
        var services = Node.Scene!.Scope.Resolve<IEnumerable<T>>();
        return [.. Node.Scene == Tree.Main ? services : services.Except(Tree.Main.Scope.Resolve<IEnumerable<T>>())];
    }
}
