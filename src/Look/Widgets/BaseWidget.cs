using Gorvash.Engine;

namespace Gorvash.Look;

/// A reusable piece of a screen. Its owner initialises, ticks and disposes it, possibly many times over.
public abstract class BaseWidget : Component, IDisposable
{
    /// Is never cleared, so unsubscribing has to be safe when nothing is subscribed.
    bool _isSubscribedToEvents;

    /// Ticked seconds since it was initialised.
    public float TimeElapsed { get; private set; }

    public void Initialize()
    {
        TimeElapsed = 0;
        InitializeInternal();
        SubscribeToEvents();
    }

    public void SubscribeToEvents()
    {
        UnSubscribeToEvents();
        SubscribeToEventsInternal();
        _isSubscribedToEvents = true;
    }

    public void Tick(float deltaTime)
    {
        TimeElapsed += deltaTime;
        TickInternal(deltaTime);
    }

    public void UnSubscribeToEvents()
    {
        if (_isSubscribedToEvents) UnSubscribeToEventsInternal();
    }

    public virtual void Dispose()
    {
        UnSubscribeToEvents();
        DisposeInternal();
    }

    protected virtual void InitializeInternal() { }
    protected virtual void SubscribeToEventsInternal() { }
    protected virtual void TickInternal(float deltaTime) { }
    protected virtual void UnSubscribeToEventsInternal() { }
    protected virtual void DisposeInternal() { }
}

public enum eBasicVisualState { HIDDEN, IDLE }
