/*
 * Builds the screen of errands and the rows that its pool makes on demand. Menu and row objects
 * are created before their nodes, so that `out` arguments can fill their fields.
 */
namespace Gorvash.Shell;

static class ErrandsLayout
{
    const float Width = 1200;

    public static Node Build()
    {
        var menu = new ErrandsMenu();
        // The column is centred on a width of 1920: (1920 - 1200) / 2 = 360 on either side. The
        // pool starts empty and calls `Row` when it needs one.
        return ShellFrames.Screen(menu, "SHELL_ERRANDS",
            Panels.Column("List", Place.At((1920 - Width) / 2, 176, Width, 864), gap: 20).With(menu.Rows = new(Row, initialSize: 0)),
            Panels.Warning(Place.BottomCentre(Place.Hug, 88).Inset(0, 110)).As(out menu.Warning));
    }

    static Node Row()
    {
        // A new widget for each call, as each row needs labels and a button of its own.
        var row = new ErrandWidget();
        return Panels.Plate("Errand", Theme.Panel, Place.Item(Width, 150)).With(row).Holding(
            Labels.Blank("Goal", Theme.Number, Place.At(36, 24, 760, 52), Align.Left).As(out row.Goal),
            Bars.Trough("Bar", Theme.Bar, Place.At(36, 88, 480, Theme.Bar.Height))
                .Holding(Bars.Filling("Filling", Theme.Bar, Theme.Gain).As(out row.Bar)),
            Labels.Blank("Progress", Theme.Label, Place.At(540, 78, 260, 48), Align.Left).As(out row.Progress),
            ShellFrames.Button("Claim", Theme.Mint, Place.Right(340, 104).Inset(24, 4), null, out row.Reward).As(out row.ClaimButton));
    }
}
