using Gorvash.Engine;

namespace Gorvash.Look;

/// <summary>
/// A piece of a screen, or a whole one. It starts, subscribes, ticks and ends the widgets below it, so none of that is ever forwarded
/// by hand; it may go through this life many times over. Of several widgets on one node, the first looks after the others.
/// </summary>
public abstract class BaseWidget : Component, IDisposable
{
    readonly Subscriptions _subscriptions = new();

    public bool IsInitialized { get; private set; }

    public bool IsSubscribedToEvents { get; private set; }

    /// <summary>Ticked seconds since it was initialised.</summary>
    public float TimeElapsed { get; private set; }

    /// <summary>Off for a menu or a page, which listens only while it is in front, and sees to that itself.</summary>
    protected virtual bool SubscribesWithOwner => true;

    /// <summary>Those of the layout are found once; pools add and take away their own.</summary>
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

    /// <summary>Widgets that are switched off rest.</summary>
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

    /// <summary>The widgets below have been initialised by now.</summary>
    protected virtual void InitializeInternal() { }

    /// <summary>What is taken up here through `On` and `Keep` is let go again without further ado.</summary>
    protected virtual void SubscribeToEventsInternal() { }

    protected virtual void TickInternal(float deltaTime) { }

    protected virtual void UnSubscribeToEventsInternal() { }

    protected virtual void DisposeInternal() { }

    protected void On(IClickable button, Action clicked) => _subscriptions.On(button, clicked);

    protected void On<T>(R3.Observable<T> source, Action<T> heard) => _subscriptions.On(source, heard);

    protected void Keep(IDisposable subscription) => _subscriptions.Keep(subscription);

    /// <summary>Takes in the widgets of a node that has been hung below this one after the layout was built, and starts them.</summary>
    protected void Adopt(Node node)
    {
        var child = node.Require<BaseWidget>();
        Children.Add(child);
        child.Start();
        if (IsSubscribedToEvents && child.SubscribesWithOwner) child.SubscribeToEvents();
    }

    /// <summary>Ends the widgets of an adopted node.</summary>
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
