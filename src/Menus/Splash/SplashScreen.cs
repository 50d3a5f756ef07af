using System.Globalization;
using Gorvash.Client;
using R3;

namespace Gorvash.Menus;

/// <summary>
/// What the window shows from its first picture until the lobby has been built behind it.
/// The splash isn't destroyed with a scene, so it covers each restart too.
/// </summary>
sealed class SplashScreen(Func<float> progress, ReadOnlyReactiveProperty<Trouble?> trouble) : Menu
{
    const int TipsCount = 18;
    const float SecondsBetweenTips = 5, BarSpeed = 10, Bounciness = 1.7f, VersionSlide = 90;

    [Inject] readonly Texts _texts = null!;
    [Inject] readonly Random _chance = null!;
    [Inject(Optional = true)] readonly GameSettings? _settings = null;
    [Inject(Optional = true)] readonly UserModel? _user = null;

    [Assigned] internal Node Waiting = null!;
    [Assigned] internal CanvasGroup ProgressArea = null!, TipArea = null!, VersionArea = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned] internal Label Status = null!, Tip = null!, Version = null!, UserId = null!;

    Sequence? _motion;
    float _sinceTip;

    public bool BundleIsVisible { get; private set; }

    /// <summary>Covers the window at once, and cancels any motion of the splash. Otherwise an empty picture would be seen.</summary>
    public void Cover()
    {
        _motion?.Kill();
        HideInstantly();
        Bar.Value = _sinceTip = 0;
        Version.Text = Captioned("UI_SPLASH_VERSION_FORMAT", _settings?.APP_VERSION.ToString("0.0##", CultureInfo.InvariantCulture));
        ShowBundleInfo(showBundle: false, showTips: false);
        ShowRandomTip();
        _motion = Show();
    }

    /// <summary>Fades the splash out. If the boot was so quick that the splash is still appearing, that is completed first.</summary>
    public void Lift()
    {
        _motion?.Complete();
        if (!IsVisible) return;
        _motion = Hide().AppendCallback(() => Node.Active = false);
    }

    /// <summary>If `showBundle` is true, the bar and the line under it show a download instead of the boot, and tips are hidden.</summary>
    public void ShowBundleInfo(bool showBundle, bool showTips)
    {
        BundleIsVisible = showBundle;
        TipArea.Alpha = showBundle ? 0 : 1;
        if (showTips) _sinceTip = SecondsBetweenTips;
    }

    public void UpdateBundleProgress(float share, string text) => (Bar.Value, Status.Text) = (share, text);

    protected override void OnUpdate()
    {
        Waiting.Active = trouble.CurrentValue is null;
        if (BundleIsVisible) return;

        Status.Text = _texts.Get("UI_SIGNING_IN");
        Bar.Value = float.Lerp(progress(), Bar.Value, MathF.Exp(-BarSpeed * Clock.RealDelta));
        UserId.Text = Captioned("UI_SPLASH_USER_ID_FORMAT", _user?.Id);

        _sinceTip += Clock.Delta;
        if (_sinceTip < SecondsBetweenTips || IsTransitioning) return;
        _sinceTip = 0;
        _motion = Shrink(TipArea).AppendCallback(ShowRandomTip).Append(Grow(TipArea));
    }

    protected override Sequence ShowInternal() => Node.Sequence()
        .Append(Grow(ProgressArea))
        .Append(Grow(TipArea))
        .Join(UIAnimations.AppearHorizontal(VersionArea, VersionSlide - Theme.SideMargin, -Theme.SideMargin, FadeSeconds));

    /// <summary>The scene behind the splash can be pressed as soon as it shows through.</summary>
    protected override Sequence HideInternal() => Node.Sequence()
        .Append(Shrink(ProgressArea))
        .Join(Shrink(TipArea))
        .AppendCallback(() => Group.BlocksPointer = false)
        .Append(Group.TweenFade(0, FadeSeconds));

    /// <summary>Hides only the parts that `Show` moves in. The background stays.</summary>
    protected override void HideInstantlyInternal()
    {
        ShowInstantlyInternal();
        ProgressArea.Node.Active = TipArea.Node.Active = VersionArea.Node.Active = false;
    }

    static Sequence Grow(CanvasGroup area) => UIAnimations.BouncyScaleIn(area, Bounciness, FadeSeconds);

    static Sequence Shrink(CanvasGroup area) => UIAnimations.BouncyScaleOut(area, Bounciness, FadeSeconds);

    string Captioned(string key, string? value) => string.IsNullOrEmpty(value) ? "" : _texts.Get(key, value);

    void ShowRandomTip() => Tip.Text = _texts.Get($"UI_TIP_{_chance.Next(TipsCount) + 1}");
}

/// <summary>Hides the splash, so that the scene that has been built behind it is seen.</summary>
public sealed class TaskHideSplashScreen : Task
{
    const float Seconds = 1;

    protected override void DoStart()
    {
        Tree.Main.Root.GetInChildren<SplashScreen>()?.Lift();
        StartRoutine(Linger());
    }

    IEnumerator<Wait> Linger()
    {
        yield return Wait.Seconds(Seconds);
        Complete();
    }
}
