namespace Gorvash.Shell;

/// <summary>Covers a change of scene, and shows its progress. It is shown and hidden by the kernel, not by the menu stack.</summary>
abstract class LoadingScreen : Menu, ILoadingScreen
{
    [Inject] readonly Kernel _kernel = null!;

    [Assigned] internal BarFilling Bar = null!;

    public float Progress { get => Bar.Value; set => Bar.Value = value; }

    public void AddProgress(float delta) => Progress += delta;

    void ILoadingScreen.Show() => ShowInstantly();

    void ILoadingScreen.Hide() => HideInstantly();

    protected override void PreShow() => Progress = 0;

    protected override void PostShow() => _kernel.MarksLoadingScreenAsShown();
}

sealed class DefaultLoadingScreen : LoadingScreen
{
    const int Layer = 80;

    /// <summary>Adds a hidden loading screen to the main scene, which outlives the other scenes.</summary>
    public static DefaultLoadingScreen AddTo(NodeTree tree)
    {
        var screen = new DefaultLoadingScreen();
        var node = Frames.Bare(screen,
            Backdrops.Violet(),
            Labels.Blank("Title", Theme.Title, Place.Centre(1200, 104).Moved(0, 60)).With(new TextLocalize("SHELL_LOADING", "UI")),
            Bars.Trough("Bar", Theme.Bar, Place.Centre(640, Theme.Bar.Height).Moved(0, -50))
                .Holding(Bars.Filling("Filling", Theme.Bar, Theme.Coins).As(out screen.Bar)));
        node.Require<Canvas>().Layer = Layer;
        tree.Add(node.Inactive());
        return screen;
    }
}
