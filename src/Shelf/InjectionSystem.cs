using Autofac;

namespace Gorvash.Shelf;

/// <summary>Gives access to the services of the current scene, for the rare code into which nothing is injected.</summary>
static class InjectionSystem
{
    public static ILifetimeScope? Injector { get; private set; }

    public static void UpdateContext(Scene? scene) => Injector = scene?.Scope;
}

/// <summary>Makes its own scene the current one of the `InjectionSystem`.</summary>
sealed class TaskSetSceneContext : Task
{
    protected override void DoStart()
    {
        InjectionSystem.UpdateContext(Node.Scene);
        Complete();
    }
}
