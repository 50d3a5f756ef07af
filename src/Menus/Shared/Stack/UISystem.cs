namespace Gorvash.Menus;

/// <summary>
/// The stack of menus above a main menu. A call changes the stack at once; the window changes while the returned sequence plays.
/// Only the top-most menu has the focus, and nothing can be pressed while any menu moves.
/// </summary>
public class UISystem : Component
{
    const int FirstSortOrder = 100;

    /// <summary>Name of the node of every back button. If a tutorial lets the player press that node, the back key works too.</summary>
    public const string BackButtonName = "BackButton";

    [Inject] readonly UIStage _stage = null!;

    [Assigned] public Node UIContainer = null!;

    readonly List<Menu> _stack = [];
    int _moving;
    long? _lastVanishing;

    /// <summary>The menu below all others. It is never on the stack.</summary>
    public Menu? MainMenu { get; private set; }

    /// <summary>The open menus, from the bottom up.</summary>
    public IReadOnlyList<Menu> MenusStack => _stack;

    public Menu? TopMostMenu => _stack.Count > 0 ? _stack[^1] : null;

    public bool IsAnyMenuMoving => _moving > 0;

    /// <summary>True if `HideMenuInstantly` was called in the current picture.</summary>
    protected bool IsAMenuVanishing => _lastVanishing == Clock.Frame;

    FilteredInputModule Filter => _stage.Filter;

    /// <summary>Shows the menus again after `DisableUI`, which hides all of them, for example during a match.</summary>
    public void EnableUI() => UIContainer.Active = true;

    public void DisableUI() => UIContainer.Active = false;

    /// <summary>Sets the main menu, and hides it.</summary>
    public void SetMainMenu(Menu menu)
    {
        MainMenu = menu;
        menu.HideInstantly();
    }

    public void ShowMainMenu(Action? onFinished = null)
    {
        var menu = MainMenu!;
        if (menu.IsVisible)
        {
            onFinished?.Invoke();
            return;
        }

        menu.Node.Active = true;
        OnMenuShowStarted(menu);
        menu.Show().OnComplete(() =>
        {
            Focus(menu);
            onFinished?.Invoke();
        });
    }

    public void HideMainMenu(Action? onFinished = null)
    {
        MainMenu!.LoseFocus();
        MainMenu.Hide().OnComplete(() => onFinished?.Invoke());
    }

    public Sequence ShowMenu(Menu menu)
    {
        if (_stack.Contains(menu) || menu.IsVisible)
            return Later(() => Log.Info("#UI# Menu is already somewhere in the menus stack. It can't be shown again."));
        if (menu.IsTransitioning)
            return Later(() => Log.Info("#UI# Menu is transitioning. The show commands will be ignored to not break the animations."));

        menu.ChangeSortOrder(TopMostMenu?.SortingOrder + 1 ?? FirstSortOrder);
        TopMostMenu?.LoseFocus();
        _stack.Add(menu);
        menu.onCloseButtonClicked += OnMenuCloseButtonClicked;
        Log.Info($"#UI# Added menu {Described(menu)} into the menus stack.");

        var motion = Later(() =>
        {
            menu.Node.Active = true;
            OnMenuShowStarted(menu);
        });
        return Gated(menu, motion.Append(Entrance(menu)), openGate =>
        {
            FocusTopMost();
            openGate();
            OnMenuShowFinished(menu);
        });
    }

    public Sequence HideMenu(Menu menu)
    {
        if (WhyNotHide(menu) is { } why) return Later(() => Log.Error(why));

        Pop(menu);
        return Gated(menu, Later(menu.LoseFocus).Append(Exit(menu)), openGate =>
        {
            menu.Node.Active = false;
            openGate();
            OnMenuHideFinished(menu);
            FocusTopMost();
        });
    }

    /// <summary>Hides a menu in the next picture, without a motion. Input isn't locked meanwhile, and the main menu isn't shown.</summary>
    public Sequence HideMenuInstantly(Menu menu)
    {
        if (WhyNotHide(menu) is { } why) return Later(() => Log.Error(why));

        Pop(menu);
        menu.IsTransitioning = true;
        _lastVanishing = Clock.Frame;
        return Later(() =>
        {
            menu.LoseFocus();
            menu.HideInstantly();
            OnMenuHideFinished(menu);
            FocusTopMost();
        });
    }

    public virtual void HideTopMostMenu()
    {
        if (TopMostMenu is { } menu) HideMenu(menu);
    }

    /// <summary>Listens to the back key at all times, since it also has to work during matches and tutorials.</summary>
    protected override void OnCreated() => Node.Add(new Node("BackKey") { new Unfiltered(), new BackKey(this) });

    protected override void OnUpdate()
    {
        if (!UIContainer.Active) return;
        if (MainMenu is { IsVisible: true }) MainMenu.Tick(Clock.Delta);
        if (TopMostMenu is { IsVisible: true }) TopMostMenu.Tick(Clock.Delta);
    }

    /// <summary>Unlocks the input if the scene ends during a motion. The filter belongs to the tree, so it outlives the scene.</summary>
    protected override void OnDestroyed()
    {
        if (IsAnyMenuMoving) Filter.IsShut = false;
    }

    protected virtual Sequence Entrance(Menu menu) => menu.Show();

    protected virtual Sequence Exit(Menu menu) => menu.Hide();

    /// <summary>`reached` is the top-most menu. Null if there is none, during a match, or if a tutorial locks the back button.</summary>
    protected virtual void OnBackKey(Menu? reached) => reached?.OnAndroidBackButtonClicked();

    protected virtual void OnMenuShowStarted(Menu menu) { }

    protected virtual void OnMenuShowFinished(Menu menu) { }

    protected virtual void OnMenuHideFinished(Menu menu) { }

    protected virtual void Focus(Menu menu) => menu.GainFocus();

    protected Sequence Later(Action step) => Node.Sequence().AppendCallback(step);

    /// <summary>Locks the input until the motion has ended. If a hook fails during the motion, the input is unlocked as well.</summary>
    Sequence Gated(Menu menu, Sequence motion, Action<Action> finish)
    {
        var isOver = false;
        _moving++;
        Filter.IsShut = true;

        return motion.AppendCallback(() => finish(OpenGate)).OnKill(() =>
        {
            if (isOver || !IsRunning) return;
            OpenGate();
            menu.JumpTo(visible: _stack.Contains(menu));
            Later(FocusTopMost);
        });

        void OpenGate()
        {
            isOver = true;
            if (--_moving == 0) Filter.IsShut = false;
        }
    }

    void FocusTopMost()
    {
        if (TopMostMenu is { HasFocus: false, IsTransitioning: false } menu) Focus(menu);
    }

    void Pop(Menu menu)
    {
        _stack.Remove(menu);
        menu.onCloseButtonClicked -= OnMenuCloseButtonClicked;
        Log.Info($"#UI# Removed menu {Described(menu)} from the menus stack");
    }

    string? WhyNotHide(Menu menu)
    {
        var why = !_stack.Contains(menu) ? "is not on the menus stack. Ignoring the hide command."
            : menu.IsTransitioning ? "is transitioning. Ignoring hide command to avoid breaking the animations."
            : menu != TopMostMenu ? "is not the top most menu. Ignoring hide command. You should close menus in order from top to bottom."
            : null;
        return why is null ? null : $"#UI# Menu {Described(menu)} {why}";
    }

    void OnMenuCloseButtonClicked(Menu menu)
    {
        if (menu != TopMostMenu)
        {
            Log.Error("#UI# Received close button event from a menu that's not at the top. Ignoring it.");
            return;
        }

        Log.Info("#UI# Received close button event from the top most menu. Hiding it.");
        HideTopMostMenu();
    }

    static string Described(Menu menu) => $"{menu.Node.Name} ({menu.GetType().Name})";

    sealed class BackKey(UISystem system) : Component, IKeyHandler
    {
        public void OnKeys(InputState keys)
        {
            if (!keys.WasPressed(Key.Escape) || system.IsAnyMenuMoving) return;

            var isInReach = system.UIContainer.Active && system.Filter.Lets(BackButtonName);
            system.OnBackKey(isInReach ? system.TopMostMenu : null);
        }
    }
}
