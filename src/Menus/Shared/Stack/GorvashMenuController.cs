using Gorvash.Client.Kernel;
using R3;

namespace Gorvash.Menus;

/// <summary>What the stack needs of a screen's controller.</summary>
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
/// What happens on a screen, and the only way to open it. The hooks stand in the order in which they happen.
/// They also run when the stack refuses a show or a hide.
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

    /// <summary>Built when it is first asked for.</summary>
    public TView Menu => _menu ?? Build();

    /// <summary>On the stack: from the call that shows it to the call that hides it.</summary>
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
    /// For whoever can't know what the screen is doing: it opens as soon as it has finished leaving, and then `shown` runs.
    /// If it is open already, `shown` runs as soon as it stands still. Takes the place of a hide that is still waiting.
    /// </summary>
    public void ShowWhenPossible(Action? shown = null) => When(() => !IsTransitioning, () =>
    {
        if (IsOpen) shown?.Invoke();
        else ShowMenu().AppendCallback(() => shown?.Invoke());
    });

    /// <summary>The same for a hide, which also has to wait for the menus above it to go. A screen that is not open stays as it is.</summary>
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

    /// <summary>Once, when the view has been built.</summary>
    protected virtual void InitializeInternal() { }

    protected virtual void PreShow() { }

    /// <summary>What is taken up here through `On` and `Keep` is let go when the screen closes.</summary>
    protected virtual void SubscribeToEventsInternal() { }

    /// <summary>The moment to give the view its model.</summary>
    public virtual void OnMenuShowStarted() { }

    /// <summary>When it has opened, and whenever it is on top again.</summary>
    public virtual void OnGainFocus() { }

    protected virtual void PostShow() { }

    protected virtual void PreHide() { }

    protected virtual void UnSubscribeToEventsInternal() { }

    protected virtual void PostHide() { }

    protected virtual void DisposeInternal() { }

    /// <summary>A button counts only while its screen has the focus.</summary>
    protected internal void On(IClickable button, Action clicked) => _subscriptions.On(button, () =>
    {
        if (Menu.HasFocus) clicked();
    });

    protected internal void On<T>(Observable<T> source, Action<T> heard) => _subscriptions.On(source, heard);

    /// <summary>An event of the game, heard while the screen is visible, on top or not. What comes during its arrival is heard after `PostShow`.</summary>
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

    /// <summary>Only the latest wish counts.</summary>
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
