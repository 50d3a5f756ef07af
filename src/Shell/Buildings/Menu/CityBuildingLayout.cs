/*
 * Builds the node tree of the city building screen and connects it to its menu. `Build` creates
 * the `CityBuildingMenu` first, because the frames write their labels, buttons and pictures into
 * its fields through `out` arguments. The list of buildings stands on the left; on the right are
 * the plates for a new building, for the selected one and for the outcome. `Cell` and `Template`
 * each make a single widget: the menu's list uses the one, its pool of options the other.
 */
namespace Gorvash.Shell;

static class CityBuildingLayout
{
    /// <summary>
    /// The town plate ends at 48 + 552 = 600, so the right column starts 24 further on and ends at
    /// 1872. Its plates keep the same gap, from 456 to 480 and from 880 to 904, and both columns
    /// end at 1040.
    /// </summary>
    const float Left = 624, Width = 1248;

    public static Node Build()
    {
        var menu = new CityBuildingMenu();
        return ShellFrames.Screen(menu, "SHELL_CITY",
            Panels.Plate("Town", Theme.Deep, Place.At(48, 176, 552, 864)).Holding(
                menu.List.In("Buildings", Axis.Vertical, Place.Within(new Edges(8, 8, 8, 14)), gap: 20),
                Labels.Sentence("Empty", Place.Centre(440, 200), style: Theme.Message, key: "SHELL_CITY_EMPTY").As(out menu.EmptyHint)),
            NewBuilding(menu),
            Selection(menu),
            Panels.Plate("Report", Theme.Deep, Place.At(Left, 904, Width, 136)).Holding(
                Panels.Row("Outcome", Place.At(24, 16, Width - 48, 52), gap: 24).Holding(
                    Labels.Blank("Result", Theme.Number, Place.Item(Place.Hug, 52)).As(out menu.ResultLabel),
                    Labels.Blank("Reason", Theme.Label, Place.Item(Place.Hug, 52)).As(out menu.ReasonLabel)),
                Labels.Sentence("Resources", Place.At(24, 72, Width - 48, 48), style: Theme.Sentence with { Size = 26 })
                    .As(out menu.ResourcesLabel)));
    }

    /// <summary>
    /// The content has to fit the `CellHeight` of 200 in `CityBuildingMenu`: the picture ends at
    /// 176 and the lowest text at 180. The labels start blank, and `BuildingCellView` fills them.
    /// </summary>
    public static Node Cell(BuildingCellView cell) => new("Cell") {
        cell,
        Buttons.Card("Select", Theme.Panel, Place.Fill,
            Cards.Showcase(Place.At(16, 16, 160, 160), Theme.PrizeAmber, Pictures.Icon(null, 124).As(out cell.Picture)),
            Labels.Blank("Name", Theme.Number, Place.At(192, 16, 296, 52), Align.Left).As(out cell.Name),
            Labels.Blank("State", Theme.Label, Place.At(192, 68, 296, 44), Align.Left, Theme.Gain).As(out cell.State),
            Labels.Sentence("Id", Place.At(192, 116, 304, 64), Align.TopLeft, Theme.Sentence with { Size = 22 }).As(out cell.Text))
            .As(out cell.Button),
    };

    /// <summary>
    /// Creates the pool that the menu fills when it initializes. The two buttons of 104 at insets
    /// of 24 and 148 leave 20 between them and 28 below, within the plate's 280.
    /// </summary>
    static Node NewBuilding(CityBuildingMenu menu) => Panels.Plate("New", Theme.Panel, Place.At(Left, 176, Width, 280)).Holding(
        Panels.Row("Templates", Place.At(28, 24, 840, 228), Theme.GapBetweenCards, Align.Left).With(menu.Templates = new(Template)),
        Buttons.Text("Create", "SHELL_CREATE", Theme.Gold, Place.TopRight(328, 104).Inset(28, 24)).As(out menu.CreateButton),
        Instantly("CreateInstantly", "SHELL_CREATE_INSTANTLY", Place.TopRight(328, 104).Inset(28, 148)).As(out menu.CreateInstantlyButton));

    static Node Template()
    {
        var option = new BuildingTemplateOption();
        return new Node("Template", Place.Item(264, 228)) {
            option,
            Buttons.Card("Choose", Theme.Deep, Place.Fill,
                Pictures.Named(null, Place.TopCentre(132, 132).Inset(0, 4)).As(out option.Picture),
                Labels.Blank("Name", Theme.Label, Place.At(8, 128, 248, 44)).As(out option.Name),
                Panels.Row("Cost", Place.Bottom(44).Moved(0, 6), gap: 6).Holding(
                    Pictures.Icon(null, 34).As(out option.CostPicture),
                    Labels.Blank("Amount", Theme.Label, Place.Item(Place.Hug, 40)).As(out option.Cost))).As(out option.Button),
        };
    }

    static Node Selection(CityBuildingMenu menu)
    {
        // Three columns of 292 with two gaps of 16 take 908 of the 912 units, and two rows of 104
        // with one gap take 224 of 228. A seventh button would need a third row and more height.
        var buttons = new Node("Buttons", Place.At(312, 152, 912, 228)) { new GridLayout(292, 104, gap: 16) { Columns = 3 } };
        var cell = Place.Item(0, 0);
        return Panels.Plate("Selection", Theme.Panel, Place.At(Left, 480, Width, 400)).Holding(
            Cards.Showcase(Place.At(24, 24, 264, 348), Theme.PrizeAmber, Pictures.Icon(null, 216).As(out menu.SelectedPicture)),
            Labels.Blank("Stats", Theme.Number, Place.At(312, 24, 908, 56), Align.Left).As(out menu.StatsLabel),
            Labels.Blank("TimeLeft", Theme.Label, Place.At(312, 84, 908, 44), Align.Left, Theme.Secondary).As(out menu.TimeLeftLabel),
            buttons.Holding(
                Buttons.Text("Build", "SHELL_BUILD", Theme.Mint, cell, "shell_hammer").As(out menu.BuildButton),
                Instantly("BuildInstantly", "SHELL_BUILD_INSTANTLY", cell).As(out menu.BuildInstantlyButton),
                Instantly("Finish", "SHELL_FINISH", cell).As(out menu.FinishButton),
                Buttons.Text("Collect", "SHELL_COLLECT", Theme.Mint, cell, "icon_hand").As(out menu.CollectButton),
                Instantly("Boost", "SHELL_BOOST", cell).As(out menu.BoostButton),
                Buttons.Text("Cancel", "SHELL_CANCEL", Theme.Violet, cell, "icon_close").As(out menu.CancelButton)));
    }

    static Node Instantly(string name, string textKey, Place place) => Buttons.Text(name, textKey, Theme.Violet, place, "currency_gem");
}
