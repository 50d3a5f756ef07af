using Gorvash.Client.Kernel;
using R3;

namespace Gorvash.Menus;

/// <summary>The members of a screen's controller that the menu stack uses.</summary>
public interface IGorvashMenuController
{
    void SubscribeToEvents();

    void OnMenuShowStarted();

    void OnGainFocus();

    Sequence ShowMenu();

    Sequence HideMenu();

    Sequence HideMenuInstantly();

    void Dispose();
}

/// <summary>
/// Controls a screen, and is the only way to open it. The hooks are declared in the order in which they are called.
/// They are also called when the stack refuses to show or hide the screen.
/// </summary>
abstract class GorvashMenuController<TView>(Func<Node> layout) : IGorvashMenuController where TView : GorvashMenuView
{
    readonly Subscriptions _subscriptions = new();
    readonly Queue<Action> _heardWhileArriving = [];
    TView? _menu;
    Routine? _pending;
    bool _isSubscribedToEvents;

    public required GorvashUISystem UISystem { protected get; init; }

    public required IMessageBus Bus { private get; init; }

    /// <summary>The view, which is built on first use.</summary>
    public TView Menu => _menu ?? Build();

    /// <summary>True while the screen is on the stack: from the call that shows it to the call that hides it.</summary>
    public bool IsOpen => _menu is not null && UISystem.MenusStack.Contains(_menu);

    public bool IsVisible => _menu is { IsVisible: true };

    public bool IsTransitioning => _menu is { IsTransitioning: true };

    public Sequence ShowMenu()
    {
        var menu = Menu;
        _pending?.Stop();
        PreShow();
        SubscribeToEvents();
        return UISystem.ShowMenu(menu).AppendCallback(PostShow).AppendCallback(CatchUp);
    }

    public Sequence HideMenu() => Hide(UISystem.HideMenu);

    public Sequence HideMenuInstantly() => Hide(UISystem.HideMenuInstantly);

    /// <summary>
    /// Opens the screen as soon as it isn't moving, and then calls `shown`. If the screen is already open, only calls `shown`.
    /// Can be called at any moment, unlike `ShowMenu`. Cancels a `HideWhenPossible` that is still waiting.
    /// </summary>
    public void ShowWhenPossible(Action? shown = null) => When(() => !IsTransitioning, () =>
    {
        if (IsOpen) shown?.Invoke();
        else ShowMenu().AppendCallback(() => shown?.Invoke());
    });

    /// <summary>
    /// Closes the screen as soon as it isn't moving and no other menu is above it. Does nothing if the screen isn't open.
    /// Can be called at any moment, unlike `HideMenu`. Cancels a `ShowWhenPossible` that is still waiting.
    /// </summary>
    public void HideWhenPossible(bool instantly = false) => When(() => !IsOpen || (UISystem.TopMostMenu == _menu && !IsTransitioning), () =>
    {
        if (IsOpen) Hide(instantly ? UISystem.HideMenuInstantly : UISystem.HideMenu);
    });

    public void SubscribeToEvents()
    {
        UnSubscribeToEvents();
        _isSubscribedToEvents = true;
        SubscribeToEventsInternal();
    }

    public void UnSubscribeToEvents()
    {
        if (!_isSubscribedToEvents) return;
        _isSubscribedToEvents = false;
        UnSubscribeToEventsInternal();
        _subscriptions.Clear();
        _heardWhileArriving.Clear();
    }

    public void Dispose()
    {
        UnSubscribeToEvents();
        DisposeInternal();
        _menu?.Dispose();
    }

    /// <summary>Called once, after the view has been built.</summary>
    protected virtual void InitializeInternal() { }

    protected virtual void PreShow() { }

    /// <summary>The place to subscribe with `On` and `Keep`. These subscriptions end when the screen closes.</summary>
    protected virtual void SubscribeToEventsInternal() { }

    /// <summary>Called before the view appears. The place to give the view its model.</summary>
    public virtual void OnMenuShowStarted() { }

    /// <summary>Called when the screen has opened, and whenever it is the top-most menu again.</summary>
    public virtual void OnGainFocus() { }

    protected virtual void PostShow() { }

    protected virtual void PreHide() { }

    protected virtual void UnSubscribeToEventsInternal() { }

    protected virtual void PostHide() { }

    protected virtual void DisposeInternal() { }

    /// <summary>Calls `clicked` when the button is clicked while the screen has the focus.</summary>
    protected internal void On(IClickable button, Action clicked) => _subscriptions.On(button, () =>
    {
        if (Menu.HasFocus) clicked();
    });

    protected internal void On<T>(Observable<T> source, Action<T> heard) => _subscriptions.On(source, heard);

    /// <summary>
    /// Calls `heard` for each such event on the message bus while the screen is visible, even if another menu is above it.
    /// Events that come while the screen is opening are passed on after `PostShow`.
    /// </summary>
    protected internal void On<TEvent>(Action<TEvent> heard) where TEvent : IMessageBusEvent
    {
        Action<TEvent> whileVisible = message =>
        {
            if (IsVisible) heard(message);
            else if (IsOpen) _heardWhileArriving.Enqueue(() => heard(message));
        };
        Bus.Subscribe(whileVisible);
        Keep(Disposable.Create(() => Bus.UnSubscribe(whileVisible)));
    }

    protected internal void Keep(IDisposable subscription) => _subscriptions.Keep(subscription);

    TView Build()
    {
        _menu = UISystem.Add<TView>(layout());
        UISystem.AddMenuController(_menu, this);
        InitializeInternal();
        return _menu;
    }

    void CatchUp()
    {
        while (IsVisible && _heardWhileArriving.TryDequeue(out var hear)) hear();
    }

    Sequence Hide(Func<Menu, Sequence> hide)
    {
        var menu = Menu;
        PreHide();
        UnSubscribeToEvents();
        return hide(menu).AppendCallback(PostHide);
    }

    /// <summary>Calls `act` as soon as `isPossible` returns true. Cancels an earlier call that is still waiting.</summary>
    void When(Func<bool> isPossible, Action act)
    {
        _pending?.Stop();
        if (isPossible()) act();
        else _pending = UISystem.StartRoutine(Await());

        IEnumerator<Wait> Await()
        {
            while (!isPossible()) yield return Wait.Frame;
            _pending = null;
            act();
        }
    }
}
