/*
 * Shows moving pieces and number formats on five plates. Layout builds the plates and hands their
 * widgets to a MotionView through `As(out ...)`; Fill then sets the first scope, scroll position
 * and numbers. From there the view runs by itself: tabs change the pace of a swaying star, buttons
 * scroll the pictures, show the next number, or hide and show two cards. The view keeps the
 * current pace, the number and one flag per card between presses.
 */
using System.Numerics;

namespace Gorvash.Menus;

/// <summary>More pieces for screens: those that move, and how numbers are written.</summary>
sealed class MotionSample() : MenuSample<MotionView>("kit-motion", Layout)
{
    /// <summary>
    /// The plates stand in two columns at x = 48 and 984: 48 + 888 + 48 = 984. One open tab and two
    /// closed ones take 400 + 2 * 180 = 760 of the row's 840.
    /// </summary>
    const float Half = 888, TabWidth = 180, OpenTabWidth = 400;

    protected override void Fill(MotionView view)
    {
        view.Scope.SetData(isLocal: false);
        // Index 4 is the star, the middle one of nine pictures. The button ToTheMiddle scrolls to
        // the same one.
        view.Scroll.ScrollToCenter(view.Pictures.Children[4]);
        view.ShowNumbers();
    }

    static Node Layout()
    {
        var view = new MotionView();
        var pictures = Lists.Scrolling("Pictures", Axis.Horizontal, Place.At(24, 20, Half - 48, 200), gap: 16, out view.Pictures);
        foreach (var icon in new[] { "heart", "sword", "shield", "bolt", "star", "moon", "crown", "gift", "flag" })
            view.Pictures.Add(Cards.Showcase(Place.Item(168, 168), Theme.PrizeBlue, Pictures.Icon($"icon_{icon}", 100)));

        return Frames.Screen(view, "UI_GAME_TITLE", Panels.Stage("Stage").Holding(
            Panels.Plate("Paces", Theme.Panel, Place.At(48, 176, Half, 250)).Holding(
                Panels.Row("Tabs", Place.At(24, 24, Half - 48, 96)).With(new GorvashTabButtonsGroup().As(out view.Tabs)).Holding(
                    Tab("UI_STAT_SLOW", "icon_moon"), Tab("UI_STAT_NORMAL", "icon_speed"), Tab("UI_STAT_FAST", "icon_bolt")),
                Pictures.Named("icon_star", Place.BottomCentre(84, 84).Inset(0, 28)).As(out view.Dancer)),
            Panels.Plate("Sides", Theme.Panel, Place.At(48, 450, Half, 170)).Holding(
                Expanding().As(out view.Side),
                new Node("Scope", Place.Right(340, 96).Inset(36, 4)) { view.Scope }.Holding(
                    Panels.Tag("UI_ON", Theme.Gain, Place.Centre(Place.Hug, 64)).As(out view.Scope.Local),
                    Panels.Tag("UI_OFF", Theme.Coral, Place.Centre(Place.Hug, 64)).As(out view.Scope.Remote))),
            Panels.Plate("Scrolling", Theme.Deep, Place.At(48, 644, Half, 396)).Holding(
                pictures.As(out view.Scroll),
                Ways(Way("icon_back", out view.ToTheLast), Way("icon_star", out view.ToTheMiddle), Way("icon_next", out view.ToTheFirst))),
            Panels.Plate("Numbers", Theme.Panel, Place.At(984, 176, Half, 444)).Holding(
                Labels.Blank("Forms", Theme.Label, Place.At(36, 28, 560, 320), Align.TopLeft).As(out view.Forms),
                Labels.Blank("Balance", Theme.Big, Place.At(36, 344, 560, 72), Align.Left).As(out view.Balance),
                Buttons.Icon("More", "icon_plus", Theme.Mint, Place.At(644, 120, 208, 160)).As(out view.More),
                Labels.Blank("Press", Theme.Label, Place.At(644, 296, 208, 48)).As(out view.Press)),
            Panels.Plate("Comings", Theme.Deep, Place.At(984, 644, Half, 396)).Holding(
                Sliding().As(out view.Sliding),
                Turning().As(out view.Turning),
                Ways(Way("icon_down", out view.Slide), Way("icon_refresh", out view.Turn)))));
    }

    static Node Tab(string key, string icon)
    {
        var tab = new TabButton(TabWidth, OpenTabWidth);
        // The open look starts with an alpha of 0, so that a tab first appears closed.
        return Buttons.Of(tab, key, Theme.Deep, Place.Item(TabWidth, 96),
                new Node("Closed") { new CanvasGroup().As(out tab.NonSelectedArea) }.Holding(Pictures.Icon(icon, 52)),
                new Node("Open") { (tab.SelectedArea = new CanvasGroup { Alpha = 0 }) }
                    .Holding(Labels.Plain(key, Theme.Number, Place.Fill)))
            .With(new CanvasGroup().As(out tab.ResizableArea));
    }

    /// <summary>Builds a toggle that is wider while it is on, and then shows its name.</summary>
    static Node Expanding()
    {
        // The first look is for off, the second for on. The node below starts with the size and
        // colour of the first, so the two must be changed together. The name ends at 104 + 280 =
        // 384, which fits only the open width of 400.
        var toggle = new ButtonToggle(
            new(new(112, 104), Theme.Deep, Colour.White, Theme.Secondary),
            new(new(400, 104), Theme.Violet, Colour.White, Theme.Cream));
        return new Node("Side", Place.Left(112, 104).Inset(36, 0)) { new Toggle(), toggle, new Image(Theme.Deep).As(out toggle.Background) }
            .Holding(
                Pictures.Named("icon_friends", Place.Left(60, 60).Inset(26, 4)),
                new Node("Name", Place.At(104, 24, 280, 48)) { new CanvasGroup().As(out toggle.NameGroup) }
                    .Holding(Labels.Plain("UI_CONTINUE", Theme.Number, Place.Fill, Align.Left).As(out toggle.Caption)));
    }

    static Node Sliding()
    {
        var animation = new SlideFromTopUIAnimation(.4f);
        return new Node("Sliding", Place.At(180, 24, 200, 200)) { animation }.Holding(
            Cards.Showcase(Place.Fill, Theme.PrizeMint, Pictures.Icon("icon_gift", 120)).With(new CanvasGroup().As(out animation.Content)));
    }

    static Node Turning()
    {
        var card = Cards.Showcase(Place.At(508, 24, 200, 200), Theme.PrizeAmber, Pictures.Icon("icon_crown", 120));
        return card.With(new CinematicUIAnimation(.5f, Pose, share => Pose(1 - share)));

        // The height grows evenly while the width swings, as if the card turned. The sine is 0 at
        // share 0, 1 at .2, 0 at .4, -1 (mirrored) at .6, 0 at .8 and 1 at the end. The factor 2.5
        // thus makes it finish at full size, facing the front.
        void Pose(float share) => card.LocalScale = new Vector3(MathF.Sin(share * MathF.PI * 2.5f), share, 1);
    }

    static Node Ways(params ReadOnlySpan<Node> buttons) =>
        Panels.Row("Ways", Place.BottomCentre(Half - 48, 104).Inset(0, 32)).Holding(buttons);

    static Node Way(string icon, out GorvashButton button) =>
        Buttons.Icon(icon, icon, Theme.Violet, Place.Item(200, 104)).As(out button);
}

sealed class MotionView : GorvashMenuView
{
    const float Seconds = .4f;

    /// <summary>
    /// The order matters: a tab's index is cast to a Pace, and the value sets the speed of the
    /// sway. Slow takes 1.6 / 1 = 1.6 seconds, Normal 1.6 / 3 = .53 and Fast 1.6 / 5 = .32.
    /// </summary>
    enum Pace { Slow, Normal, Fast }

    [Assigned] internal GorvashTabButtonsGroup Tabs = null!;
    [Assigned] internal Node Dancer = null!, Pictures = null!;
    [Assigned] internal ButtonToggle Side = null!;
    [Assigned] internal ScrollView Scroll = null!;
    [Assigned] internal Label Forms = null!, Balance = null!, Press = null!;
    [Assigned] internal GorvashButton ToTheLast = null!, ToTheMiddle = null!, ToTheFirst = null!, More = null!, Slide = null!, Turn = null!;
    [Assigned] internal UIVisibilityAnimationBase Sliding = null!, Turning = null!;

    readonly StateAnimationData<Pace> _dance = new();
    Pace _pace;
    /// <summary>
    /// Only the start of the series: the first numbers shown are -84, 588 and -4116.
    /// </summary>
    double _number = 12;
    bool _hasSlidOut, _hasTurnedAway;

    internal ScopeWidget Scope { get; } = new();

    /// <summary>Shows the next number. Gains and losses alternate, each seven times as large as the last.</summary>
    public void ShowNumbers()
    {
        var before = _number;
        _number *= -7;
        var size = Math.Abs(_number);
        // The forms get the size without its sign; only the balance shows losses as negative. The
        // time is capped before the cast, since an int can't hold the size from the tenth call on,
        // when it is 12 * 7^10, about 3.4 billion.
        Forms.Text = string.Join('\n',
            $"Damage {GameplayNumberUtils.ToReadableDamage(size)}",
            $"Healing {GameplayNumberUtils.ToReadableHealing(size)}",
            $"Stat {GameplayNumberUtils.ToGenericStat(size)}",
            $"Flat {GorvashNumberUtils.ToReadableStatFlat((float)size / 8)}",
            $"Time {((int)Math.Min(size, int.MaxValue)).ToLongReadableTime(Texts, maxTimeUnits: 2)}");
        Balance.DOMoneyBalance(before, _number, Theme.Gain, Theme.Coral, Seconds);
    }

    protected override void InitializeInternal()
    {
        foreach (var pace in Enum.GetValues<Pace>())
        {
            _dance.StatesData[pace] = () => Sway(1.6f / (1 + 2 * (int)pace));
            // Covers all nine pairs, including a pace followed by itself, so that choosing the
            // open tab again also finds a transition.
            foreach (var next in Enum.GetValues<Pace>()) _dance.TransitionsData[(pace, next)] = Jump;
        }
        _dance.Play(_pace);
    }

    protected override void SubscribeToEventsInternal()
    {
        // Arguments are evaluated from left to right, so the first is still the old pace when the
        // second stores the new one. Going from Slow to Fast passes (Slow, Fast).
        On(Tabs.onTabSelected, tab => _dance.PlayTransition(_pace, _pace = (Pace)tab));
        On(ToTheLast, () => Scroll.ScrollToLeft(Pictures.Children[^1], Seconds, Ease.OutQuad));
        On(ToTheMiddle, () => Scroll.SmoothScrollToCenter(Pictures.Children[4], Seconds));
        On(ToTheFirst, () => Scroll.ScrollToRight(Pictures.Children[0], margin: 16, Seconds));
        On(More, ShowNumbers);
        On(Slide, () => Switch(Sliding, ref _hasSlidOut));
        On(Turn, () => Switch(Turning, ref _hasTurnedAway));
        Side.Toggle.Changed += Scope.SetData;
        More.onClickStarted += OnPressed;
        More.onClickReleasedImmediately += OnLetGo;
        More.onClickReleased += OnAtRest;
    }

    /// <summary>
    /// Removes what was added with `+=`. This works because method groups on the same object
    /// compare as equal; a lambda written anew here would not match.
    /// </summary>
    protected override void UnSubscribeToEventsInternal()
    {
        Side.Toggle.Changed -= Scope.SetData;
        More.onClickStarted -= OnPressed;
        More.onClickReleasedImmediately -= OnLetGo;
        More.onClickReleased -= OnAtRest;
    }

    void OnPressed() => Press.Text = "Down";

    void OnLetGo() => Press.Text = "Up";

    void OnAtRest() => Press.Text = "At rest";

    /// <summary>
    /// One loop goes from 0 to 20 degrees, back through 0 to -20, and to 0 again, so the end meets
    /// the start without a jerk. The easing is linear because the sine already shapes the motion.
    /// </summary>
    Tween Sway(float seconds) =>
        Dancer.Tween(seconds, share => Turned(20 * MathF.Sin(share * MathF.Tau))).Eased(Ease.Linear).Looped(Tween.Forever);

    /// <summary>
    /// A full turn ends upright, which is where Sway begins.
    /// </summary>
    Tween Jump() => Dancer.Tween(Seconds, share => Turned(360 * share));

    void Turned(float degrees) => Dancer.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    /// <summary>
    /// The flag flips at the press, not when the animation ends, so a press in mid-motion reverses
    /// the direction. Both flags start as false, so the first press hides.
    /// </summary>
    static void Switch(UIVisibilityAnimationBase animation, ref bool isAway)
    {
        isAway = !isAway;
        if (isAway) animation.Hide();
        else animation.Show();
    }
}
