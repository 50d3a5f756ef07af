namespace Gorvash.Sim;

/// <summary>Runs for every entity with the component, except while the match is paused or over.</summary>
public abstract class GameplaySystem<A> : SystemFor<A> where A : unmanaged, IComponent
{
    protected override bool Runs(Frame frame) => !GameHelper.ShouldBePaused(frame);
}

/// <summary>Runs for every entity with both components, except while the match is paused or over.</summary>
public abstract class GameplaySystem<A, B> : SystemFor<A, B> where A : unmanaged, IComponent where B : unmanaged, IComponent
{
    protected override bool Runs(Frame frame) => !GameHelper.ShouldBePaused(frame);
}

public sealed class GameplaySystemsGroup(params SystemBase[] children) : SystemGroup("Gameplay Systems", children);

public static class GameHelper
{
    public static bool ShouldBePaused(Frame frame)
    {
        ref var global = ref frame.Global;
        return global.IsGameOver || global.IsGamePaused;
    }
}
