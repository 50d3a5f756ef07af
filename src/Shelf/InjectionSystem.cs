using Autofac;

namespace Gorvash.Shelf;

/// <summary>The scope of the scene in charge, for the rare code that nothing injects.</summary>
static class InjectionSystem
{
    public static ILifetimeScope? Injector { get; private set; }

    public static void UpdateContext(Scene? scene) => Injector = scene?.Scope;
}

/// <summary>Puts its own scene in charge.</summary>
sealed class TaskSetSceneContext : Task
{
    protected override void DoStart()
    {
        InjectionSystem.UpdateContext(Node.Scene);
        Complete();
    }
}
