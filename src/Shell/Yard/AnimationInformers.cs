/*
 * Passes an animator's marked-state events on to listener components. On creation, each informer
 * subscribes to the animator that its node must have. The event then runs Inform, which looks the
 * listeners up anew and hands each one to Tell.
 */
namespace Gorvash.Shell;

interface IAnimationStartedListener
{
    void OnAnimationStarted(string state);
}

interface IAnimationFinishedListener
{
    void OnAnimationFinished(string state);
}

/// <summary>Reports the marked states of its node's animator to the listeners on that node or, if there are none, above it.</summary>
abstract class AnimationInformer<TListener> : Component
{
    protected void Inform(string state)
    {
        var listeners = Node.Components.OfType<TListener>().ToList();
        // The climb doesn't stop at the first ancestor with a listener, so listeners at several
        // levels above are all told.
        if (listeners.Count == 0)
            for (var above = Node.Parent; above is not null; above = above.Parent) listeners.AddRange(above.Components.OfType<TListener>());

        // Having no listener is only logged, and the loop below then does nothing.
        if (listeners.Count == 0) Log.Warn($"'{Node.Path}' has no {typeof(TListener).Name}. Attach one, or remove its {GetType().Name}.");
        foreach (var listener in listeners) Tell(listener, state);
    }

    protected abstract void Tell(TListener listener, string state);
}

sealed class AnimationStartedInformer : AnimationInformer<IAnimationStartedListener>
{
    protected override void OnCreated() => Node.Require<Animator>().MarkedStateEntered += Inform;

    protected override void Tell(IAnimationStartedListener listener, string state) => listener.OnAnimationStarted(state);
}

sealed class AnimationFinishedInformer : AnimationInformer<IAnimationFinishedListener>
{
    protected override void OnCreated() => Node.Require<Animator>().MarkedStateLeft += Inform;

    protected override void Tell(IAnimationFinishedListener listener, string state) => listener.OnAnimationFinished(state);
}
