/*
 * Offers a long list of levels and the scene that a click on one of them leads to. The menu makes
 * plain data for all levels at once, while the list builds cells from one `CellKind` and binds
 * them to that data. A cell asks the kernel for `LevelScene`, whose way back asks it for the
 * client's first scene. Both go behind the same loading screen, and both first check that the
 * kernel is free to change scenes.
 */
namespace Gorvash.Shell;

sealed record LevelData(string Id, string Text, string Record) : IModel;

/// <summary>A long list, of which only the cells in sight exist.</summary>
sealed class LevelMenu : ShellMenu
{
    const int Count = 1000;
    const double FirstRecord = 120, RecordGrowth = 10;

    /// <summary>
    /// One kind serves every row, so all cells have the same length, and the list needn't build a
    /// cell to know its size.
    /// </summary>
    static readonly CellKind Cell = new(LevelCellView.Build, Length: 100);

    readonly WidgetList<LevelData> _list = new(_ => Cell);

    public static Node Build()
    {
        // The menu comes first because the list placed on the screen is its own field.
        var menu = new LevelMenu();
        return ShellFrames.Screen(menu, "SHELL_LEVELS", menu._list.In("Levels", Axis.Vertical, Place.At(510, 160, 900, 920), gap: 20));
    }

    /// <summary>
    /// Each record is ten times the one before: index 0 gives 120, index 1 gives 1200 and index 2
    /// gives 12000, before they are turned into short text.
    /// </summary>
    protected override void InitializeInternal() =>
        _list.Show(Enumerable.Range(0, Count).Select(index => new LevelData(
            $"{index}", Texts.Get("SHELL_LEVEL", index), (FirstRecord * Math.Pow(RecordGrowth, index)).ToLongInUnit(Texts))));
}

sealed class LevelCellView : PooledWidget<LevelData>
{
    [Inject] readonly Kernel _kernel = null!;
    [Inject] readonly DefaultLoadingScreen _loadingScreen = null!;

    Label _text = null!, _record = null!;
    GorvashButton _button = null!;

    public static Node Build()
    {
        // Made before its node, so that the `out` arguments below can fill its fields. The star
        // ends at 28 + 60 = 88, short of the text's 112, and the arrow takes 28 + 48 = 76 of the
        // 100 kept free beside the record.
        var cell = new LevelCellView();
        return new Node("Cell") {
            cell,
            Buttons.Card("Enter", Theme.Panel, Place.Fill,
                Pictures.Named("icon_star", Place.Left(60, 60).Inset(28, 0)),
                Labels.Blank("Text", Theme.Head, Place.Within(new Edges(112, 0)), Align.Left).As(out cell._text),
                Labels.Blank("Record", Theme.Label, Place.Within(new Edges(420, 0, 100, 0)), Align.Right, Theme.Secondary)
                    .As(out cell._record),
                Pictures.Named("icon_next", Place.Right(48, 48).Inset(28, 0))).As(out cell._button),
        };
    }

    /// <summary>
    /// Runs for a cell that is reused as well, so whatever depends on the model must be set here
    /// and not in `Build`.
    /// </summary>
    public override void RefreshData() => (_text.Text, _record.Text) = (Model.Text, Model.Record);

    protected override void SubscribeToEventsInternal() => On(_button, () =>
    {
        // A click is dropped while the kernel is locked. The level isn't passed on: each cell
        // enters the same scene.
        if (!_kernel.EnterMainSceneLocked) _kernel.EnterScene(LevelScene.Id, _loadingScreen);
    });
}

/// <summary>
/// The scene in which a game on the shell would be played. On the way in and out, the loading screen is shown and the sound is faded out.
/// </summary>
sealed class LevelScene : Component
{
    public const int Id = 2;
    public const string Controller = "LevelSceneController";
    public const float FadeSeconds = .3f;

    /// <summary>So that a loading screen doesn't only flash.</summary>
    const float ShortestLoad = .4f;

    [Inject] readonly Kernel _kernel = null!;
    [Inject] readonly DefaultLoadingScreen _loadingScreen = null!;

    HeroPicture _hero = null!;
    GorvashButton _leave = null!;

    public static void Build(Scene scene)
    {
        // `With(level)` ends the chain, so the hero and the button are in their fields before the
        // component joins the node and `OnCreated` needs them.
        var level = new LevelScene();
        scene.Add(new Node(nameof(LevelScene)) { new Canvas(), Backdrops.Violet() }.Holding(Panels.Stage("Stage").Holding(
            Backdrops.Rays(Place.Centre(1300, 1300)),
            Labels.Plain("SHELL_LEVEL_SCENE", Theme.Title, Place.At(160, 56, 1600, 104)),
            Portraits.OnPodium(Place.At(720, 650, 480, 186), toySize: 600).As(out level._hero),
            Buttons.Big("Leave", "SHELL_LEVEL_LEAVE", Theme.Gold, Place.At(730, 884, 460, 140))
                .With(new Shortcut(Key.Escape)).As(out level._leave))).With(level));
        // On the way in, the wait stands before the hiding of the loading screen, which would
        // otherwise go as soon as the scene is there. The sound comes back without holding up that
        // last step.
        scene.Add(SceneController.Template(Controller,
            enter: [new TaskWait(ShortestLoad), new TaskChangeSoundLevel(waitForFade: false), new TaskHideSplashScreen()],
            exit: [new TaskChangeSoundLevel(0, FadeSeconds)]));
    }

    protected override void OnCreated()
    {
        _hero.Show("HERO_VOZI");
        _leave.onClick += () =>
        {
            // Keeps a second click or Escape from starting another change while one is running.
            if (!_kernel.ChangingMainScene) _kernel.EnterScene(GameClient.FirstSceneId, _loadingScreen);
        };
    }
}
