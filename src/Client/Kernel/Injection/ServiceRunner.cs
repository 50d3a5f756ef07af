using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// A service that is started once everything of its scope is bound.
public interface IInitializable
{
    void Initialize();
}

/// A service with work to do in every picture.
public interface ITickable
{
    void Tick(float deltaTime);
}

/// Starts and ticks the services of its scene in the order of their registration. The scene's scope disposes of them, newest first.
sealed class ServiceRunner : Component
{
    ITickable[] _tickables = [];

    protected override void OnCreated()
    {
        Each(Own<IInitializable>(), static (service, _) => service.Initialize());
        _tickables = Own<ITickable>();
    }

    protected override void OnUpdate() => Each(_tickables, static (service, deltaTime) => service.Tick(deltaTime));

    /// As with components, one that fails holds up no other.
    void Each<T>(T[] services, Action<T, float> step) where T : notnull
    {
        foreach (var service in services)
        {
            try
            {
                step(service, Clock.Delta);
            }
            catch (Exception error) when (!Tree.Strict)
            {
                Tree.Report($"The service {service.GetType().Name} failed", error);
            }
        }
    }

    /// A scene's scope also lists the services of the main one, which has a runner of its own.
    T[] Own<T>()
    {
        var services = Node.Scene!.Scope.Resolve<IEnumerable<T>>();
        return [.. Node.Scene == Tree.Main ? services : services.Except(Tree.Main.Scope.Resolve<IEnumerable<T>>())];
    }
}
