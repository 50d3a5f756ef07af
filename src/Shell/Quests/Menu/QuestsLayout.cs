/*
 * Builds the quest screen with two pools, one for group headings and one for quest rows. The menu
 * takes views from them by type name and moves them into the visible list. Each template call
 * makes a new view and fills its fields while the nodes are built.
 */
namespace Gorvash.Shell;

static class QuestsLayout
{
    const float Width = 1200, RowHeight = 150;

    public static Node Build()
    {
        var menu = new QuestsMenu();
        // The pools' nodes are inactive, so that waiting instances aren't seen, even though a view
        // makes its own node active when it is given a model.
        var headings = new Node("Headings").Inactive();
        var rows = new Node("Quests").Inactive();
        // The names must match those that the menu asks for, as a name without a pool yields no
        // view.
        menu.Views = new PooledByTypeController(
            new(QuestsMenu.Heading, Pool(headings, () => Heading(new QuestGroupView()))),
            new(QuestsMenu.Row, Pool(rows, () => Row(new QuestView()))));
        return ShellFrames.Screen(menu, "SHELL_TASKS",
            new Node("Pools") { menu.Views, headings, rows },
            Panels.Column("List", Place.At((1920 - Width) / 2, 176, Width, 864), gap: 20).As(out menu.List),
            Panels.Warning(Place.BottomCentre(Place.Hug, 88).Inset(0, 110)).As(out menu.Warning));
    }

    /// <summary>
    /// The controller finds the pool on its own node, so both go onto the same one. The pool starts
    /// empty, as no initial count is given.
    /// </summary>
    static GenericPooledController Pool(Node node, Func<Node> layout)
    {
        node.Add(new ObjectPool(layout));
        return node.Add(new GenericPooledController());
    }

    /// <summary>
    /// The height of 72 is the heading's own; only the width is shared with the rows and the
    /// column.
    /// </summary>
    static Node Heading(QuestGroupView view) => new("Heading", Place.Item(Width, 72)) {
        view,
        Labels.Blank("Left", Theme.Message, Place.Fill, colour: Theme.Secondary).As(out view.TimeLabel),
    };

    static Node Row(QuestView view)
    {
        // Dull while there is nothing to claim.
        var claim = view.ClaimButton = new ButtonBase { SoundName = Sounds.ProductUnlocked, Colours = (Colour.White, Theme.UnlitTone) };
        // The button was put into the view by hand, as the view subscribes to it; the labels and
        // the bar follow here.
        return Panels.Plate("Quest", Theme.Panel, Place.Item(Width, RowHeight)).With(view).Holding(
            Labels.Blank("Goal", Theme.Number, Place.At(36, 24, 760, 52), Align.Left).As(out view.GoalLabel),
            Bars.Trough("Bar", Theme.Bar, Place.At(36, 88, 480, Theme.Bar.Height))
                .Holding(Bars.Filling("Filling", Theme.Bar, Theme.Gain).As(out view.Bar)),
            Labels.Blank("Progress", Theme.Label, Place.At(540, 78, 260, 48), Align.Left).As(out view.ProgressLabel),
            Buttons.Of(claim, "Claim", Theme.Mint, Place.Right(340, 104).Inset(24, 4),
                Labels.Blank("Reward", Theme.Label, Place.Fill).As(out view.RewardLabel)));
    }
}
