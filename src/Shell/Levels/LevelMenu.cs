namespace Gorvash.Workshop.Shell;

sealed record LevelData(string Id, string Text) : IModel;

/// A long list, of which only the cells in sight exist.
sealed class LevelMenu : ShellMenu
{
    const int Count = 1000;

    static readonly CellKind Cell = new(LevelCellView.Build, Length: 100);

    readonly WidgetList<LevelData> _list = new(_ => Cell);

    public static Node Build()
    {
        var menu = new LevelMenu();
        return ShellFrames.Screen(menu, "SHELL_LEVELS", menu._list.In("Levels", Axis.Vertical, Place.At(510, 160, 900, 920), gap: 20));
    }

    protected override void InitializeInternal() =>
        _list.Show(Enumerable.Range(0, Count).Select(index => new LevelData($"{index}", Texts.Get("SHELL_LEVEL", index))));
}

sealed class LevelCellView : PooledWidget<LevelData>
{
    [Inject] readonly Kernel _kernel = null!;

    Label _text = null!;
    GorvashButton _button = null!;

    public static Node Build()
    {
        var cell = new LevelCellView();
        return new Node("Cell") {
            cell,
            Buttons.Card("Enter", Theme.Panel, Place.Fill,
                Pictures.Named("icon_star", Place.Left(60, 60).Inset(28, 0)),
                Labels.Blank("Text", Theme.Head, Place.Within(new Edges(112, 0)), Align.Left).As(out cell._text),
                Pictures.Named("icon_next", Place.Right(48, 48).Inset(28, 0))).As(out cell._button),
        };
    }

    public override void RefreshData() => _text.Text = Model.Text;

    protected override void SubscribeToEventsInternal() => On(_button, () =>
    {
        if (!_kernel.EnterMainSceneLocked) _kernel.EnterScene(LevelScene.Id);
    });
}
