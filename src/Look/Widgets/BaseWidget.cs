using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>
/// A screen or a part of one. It initialises, subscribes, ticks and disposes the widgets below it, so nobody has to forward these calls. A
/// widget can be initialised again after it was disposed. If a node has several widgets, the first one looks after the others.
/// </summary>
public abstract class BaseWidget : Component, IDisposable
{
    readonly Subscriptions _subscriptions = new();

    public bool IsInitialized { get; private set; }

    public bool IsSubscribedToEvents { get; private set; }

    /// <summary>Seconds for which the widget has been ticked since it was initialised.</summary>
    public float TimeElapsed { get; private set; }

    /// <summary>False for a menu or a page. These subscribe by themselves, and only while they are in front.</summary>
    protected virtual bool SubscribesWithOwner => true;

    /// <summary>The widgets below this one. Those of the layout are found once; pools add and remove their own.</summary>
    List<BaseWidget> Children => field ??= FindChildren();

    public void Initialize()
    {
        Start();
        if (SubscribesWithOwner) SubscribeToEvents();
    }

    public void SubscribeToEvents()
    {
        EndOwnSubscriptions();
        IsSubscribedToEvents = true;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i].SubscribesWithOwner) Children[i].SubscribeToEvents();
        SubscribeToEventsInternal();
    }

    /// <summary>Ticks the widgets below, except inactive ones, and then this one.</summary>
    public void Tick(float deltaTime)
    {
        TimeElapsed += deltaTime;
        for (var i = 0; i < Children.Count; i++)
            if (Children[i].IsRunning) Children[i].Tick(deltaTime);
        TickInternal(deltaTime);
    }

    public void UnSubscribeToEvents()
    {
        EndOwnSubscriptions();
        for (var i = 0; i < Children.Count; i++)
            if (Children[i].SubscribesWithOwner) Children[i].UnSubscribeToEvents();
    }

    public void Dispose()
    {
        if (!IsInitialized) return;
        IsInitialized = false;
        EndOwnSubscriptions();
        DisposeInternal();
        for (var i = 0; i < Children.Count; i++) Children[i].Dispose();
    }

    /// <summary>Called after the widgets below have been initialised.</summary>
    protected virtual void InitializeInternal() { }

    /// <summary>Subscribes to events. Subscriptions made through `On` and `Keep` end by themselves.</summary>
    protected virtual void SubscribeToEventsInternal() { }

    protected virtual void TickInternal(float deltaTime) { }

    protected virtual void UnSubscribeToEventsInternal() { }

    protected virtual void DisposeInternal() { }

    protected void On(IClickable button, Action clicked) => _subscriptions.On(button, clicked);

    protected void On<T>(R3.Observable<T> source, Action<T> heard) => _subscriptions.On(source, heard);

    protected void Keep(IDisposable subscription) => _subscriptions.Keep(subscription);

    /// <summary>Adds the widgets of a node that was put below this one after the layout was built, and initialises them.</summary>
    protected void Adopt(Node node)
    {
        var child = node.Require<BaseWidget>();
        Children.Add(child);
        child.Start();
        if (IsSubscribedToEvents && child.SubscribesWithOwner) child.SubscribeToEvents();
    }

    /// <summary>Removes and disposes the widgets of a node that was added with `Adopt`.</summary>
    protected void Dismiss(Node node)
    {
        var child = node.Require<BaseWidget>();
        if (Children.Remove(child)) child.Dispose();
    }

    void Start()
    {
        Dispose();
        TimeElapsed = 0;
        IsInitialized = true;
        for (var i = 0; i < Children.Count; i++) Children[i].Start();
        InitializeInternal();
    }

    void EndOwnSubscriptions()
    {
        if (!IsSubscribedToEvents) return;
        IsSubscribedToEvents = false;
        UnSubscribeToEventsInternal();
        _subscriptions.Clear();
    }

    List<BaseWidget> FindChildren()
    {
        var found = new List<BaseWidget>();
        if (Node.Get<BaseWidget>() != this) return found;

        Search(Node);
        found.AddRange(Node.Components.OfType<BaseWidget>().Skip(1));
        return found;

        void Search(Node parent)
        {
            foreach (var node in parent.Children)
            {
                if (node.Get<BaseWidget>() is { } widget) found.Add(widget);
                else Search(node);
            }
        }
    }
}

public enum eBasicVisualState { HIDDEN, IDLE }

/// <summary>A widget that shows one model. All drawing goes into `RefreshData`.</summary>
public abstract class PooledWidget<TModel> : BaseWidget
{
    public TModel Model { get; private set; } = default!;

    public void SetData(TModel model)
    {
        Model = model;
        RefreshData();
    }

    public virtual void RefreshData() { }
}
