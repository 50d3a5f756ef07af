/*
 * Builds the full-screen video and draws its state, but keeps no time of its own. The owner adds
 * the node from `Build`, calls `ShowProgress` with the seconds played, or `ShowAsOfferwall` once,
 * and watches `IsClosed`. The close button only sets that flag, so removing the node is left to
 * the owner. `VideoSample` drives the same widget with an endless tween instead of an ad network.
 */
using Autofac;
using Gorvash.Engine.Sound;

namespace Gorvash.Shell;

/// <summary>The sample video: three heroes cheer over everything else, under a title that says that this is a sample.</summary>
sealed class SampleVideo : BaseWidget
{
    const int OverTheMenus = 80;
    const string CloseButton = "CloseVideo";

    /// <summary>
    /// Paired by position with the three displayers that `Build` makes, so both need the same
    /// length: `Zip` drops whatever is left over.
    /// </summary>
    static readonly string[] Cast = ["HERO_ZODO", "HERO_DIZ", "HERO_VOZI"];

    [Inject] readonly Texts _texts = null!;
    [Inject] readonly UIStage _stage = null!;

    readonly List<CharacterDisplayerView> _toys = [];
    GorvashButton _close = null!;
    BarFilling _bar = null!;
    Label _caption = null!;

    public bool IsClosed { get; private set; }

    public static Node Build()
    {
        var video = new SampleVideo();
        var stage = Panels.Stage("Stage");
        foreach (var right in (float[])[-520, 0, 520])
            stage.Add(CharacterDisplayerView.Create(Place.Centre(640, 720).Moved(right, 40), ToyFraming.Whole));
        // Collects the displayers for `OnFirstFrame` and `ShowProgress`, which both rely on their
        // order.
        stage.GetAllInChildren(video._toys);

        var jingle = new SoundSource { PlaysAtOnce = true };
        return new Node("Video") {
            video, new Canvas(layer: OverTheMenus), new PointerShield(), jingle, new AudioClipFromLibrary(eUISound.QuestCompleted),
        }.Holding(
            Backdrops.Violet(),
            stage,
            Labels.Plain("VIDEO_SAMPLE", Theme.Title, Place.At(Theme.SideMargin, Theme.EndMargin, 800, 96), Align.Left),
            Buttons.Icon(CloseButton, "icon_close", Theme.Violet, Place.TopRight(96, 96).Inset(Theme.SideMargin, Theme.EndMargin))
                .With(new Shortcut(Key.Escape)).As(out video._close),
            Labels.Blank("Caption", Theme.Head, Place.BottomCentre(1200, 72).Inset(0, 116)).As(out video._caption),
            Bars.Trough("Played", Theme.WideBar, Place.BottomCentre(1200, 40).Inset(0, 60))
                .Holding(Bars.Filling("Filling", Theme.WideBar, Theme.Gain).As(out video._bar)));
    }

    public void ShowProgress(float played, float seconds)
    {
        _bar.Value = played / seconds;
        // Rounds up, so the caption reaches 0 only at the end: with 3.2 of 5 seconds played, 1.8
        // are left and it says 2.
        _caption.Text = _texts.Get("VIDEO_REWARD_IN", (int)MathF.Ceiling(seconds - played));
        // Each toy swings between -25 and 25, one radian ahead of the toy before it, so they don't
        // turn in step.
        foreach (var (index, toy) in _toys.Index()) toy.Turn = 25 * MathF.Sin(played * 2 + index);
    }

    public void ShowAsOfferwall()
    {
        _caption.Text = _texts.Get("VIDEO_OFFERWALL");
        // The parent of the filling is the trough, so the whole bar disappears and not just its
        // coloured part.
        _bar.Node.Parent!.Active = false;
    }

    /// <summary>Lets only the close button be used. Otherwise Escape would also leave the menu behind the video.</summary>
    protected override void OnEnabled() => _stage.Filter.ClickableObject = CloseButton;

    /// <summary>
    /// Gives the menus their clicks back when the video goes.
    /// </summary>
    protected override void OnDisabled() => _stage.Filter.ClickableObject = null;

    protected override void OnFirstFrame()
    {
        Initialize();
        SubscribeToEvents();
        foreach (var (toy, hero) in _toys.Zip(Cast)) toy.Show(hero, ToyMood.Cheering);
    }

    protected override void SubscribeToEventsInternal() => On(_close, () => IsClosed = true);
}

/// <summary>The video again and again, until it is closed.</summary>
sealed class VideoSample : ISample
{
    public string Name => "video";

    public void Build(Scene scene)
    {
        const float Seconds = SampleAdNetwork.VideoSeconds;

        var video = scene.Add(SampleVideo.Build()).Require<SampleVideo>();
        // The share runs from 0 to 1, so share times 5 is the seconds played. Linear easing keeps
        // the countdown even.
        video.Node.Tween(Seconds, share =>
        {
            video.ShowProgress(share * Seconds, Seconds);
            if (video.IsClosed) scene.Scope.Resolve<NodeTree>().Quit();
        }).Eased(Ease.Linear).Looped(Tween.Forever);
    }
}
