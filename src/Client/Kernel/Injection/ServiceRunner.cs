using Autofac;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A service that is started once everything of its scope is bound.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>A service with work to do in every picture.</summary>
public interface ITickable
{
    void Tick(float deltaTime);
}

/// <summary>
/// Initializes and ticks the services of its scene, in the order of their registration.
/// The scene's scope disposes them, newest first.
/// </summary>
sealed class ServiceRunner : Component
{
    ITickable[] _tickables = [];

    protected override void OnCreated()
    {
        Each(Own<IInitializable>(), static (service, _) => service.Initialize());
        _tickables = Own<ITickable>();
    }

    protected override void OnUpdate() => Each(_tickables, static (service, deltaTime) => service.Tick(deltaTime));

    /// <summary>Runs a step for each service. A service that throws an exception doesn't keep the others from running.</summary>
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

    /// <summary>Returns only this scene's services. The scope also lists those of the main scene, which has its own runner.</summary>
    T[] Own<T>()
    {
        var services = Node.Scene!.Scope.Resolve<IEnumerable<T>>();
        return [.. Node.Scene == Tree.Main ? services : services.Except(Tree.Main.Scope.Resolve<IEnumerable<T>>())];
    }
}
