using Autofac;

namespace Gorvash.Shelf;

/// The scope of the scene in charge, for the rare code that nothing injects.
static class InjectionSystem
{
    public static ILifetimeScope? Injector { get; private set; }

    public static void UpdateContext(Scene? scene) => Injector = scene?.Scope;
}

/// Puts its own scene in charge.
sealed class TaskSetSceneContext : Task
{
    protected override void DoStart()
    {
        InjectionSystem.UpdateContext(Node.Scene);
        Complete();
    }
}
