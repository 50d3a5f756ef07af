/*
 * Builds the node tree of the clan screen and connects it to a `ClanMenu`. `Build` creates the
 * menu first, and each `As(out menu...)` stores a part in the field through which the menu later
 * uses it, so a part that isn't stored here stays null there. The founding form and the details
 * take the same place on the left, with the list of clans on the right; the menu shows only one of
 * the two at a time. `Leave` and `Close` share a place in the same way. `ClanRow` and `MemberRow`
 * supply the rows for the two pools.
 */
namespace Gorvash.Shell;

static class ClanLayout
{
    /// <summary>
    /// Shared by the plates on both sides. Those on the left run from 48 to 948, which leaves a gap
    /// of 24 before the list at 972.
    /// </summary>
    const float Width = 900;

    public static Node Build()
    {
        var menu = new ClanMenu();
        // The inset of 152 keeps the rows below the search field, which ends at 32 + 96 = 128.
        var found = Lists.Scrolling("Found", Axis.Vertical, Place.Within(new Edges(8, 152, 8, 14)), gap: 20, out var rows);
        // Hands over the method `ClanRow` itself, so that the pool can make rows when there are
        // clans to show. It starts with none.
        rows.With(menu.Found = new(ClanRow, initialSize: 0));
        return ShellFrames.Screen(menu, "SHELL_CLAN",
            Founding(menu).As(out menu.Founding),
            Details(menu).As(out menu.Details),
            Panels.Plate("Clans", Theme.Deep, Place.At(972, 176, Width, 864)).Holding(
                Field("SearchField", Place.At(24, 32, 600, 96)).As(out menu.SearchField),
                Buttons.Text("Search", "SHELL_SEARCH", Theme.Violet, Place.TopRight(232, 104).Inset(24, 28)).As(out menu.SearchButton),
                found,
                Labels.Sentence("None", Place.Centre(700, 120), style: Theme.Message, key: "SHELL_NO_CLANS").As(out menu.NoneFound)),
            Panels.Warning(Place.TopCentre(Place.Hug, 88).Inset(0, 440)).As(out menu.Warning));
    }

    /// <summary>
    /// Shows the first emblem because that is the one `ClanMenu.Create` sends for a new clan.
    /// Contents are `Width - 48` = 852 wide, which leaves 24 on either side.
    /// </summary>
    static Node Founding(ClanMenu menu) => Panels.Plate("Founding", Theme.Panel, Place.At(48, 176, Width, 864)).Holding(
        Cards.Showcase(Place.At(24, 24, Width - 48, 380), Theme.Tokens, Pictures.Icon(ClanMenu.Emblems[0], 260)),
        Labels.Plain("SHELL_FOUND_TITLE", Theme.Big, Place.At(24, 428, Width - 48, 80)),
        Field("NameField", Place.At(100, 532, 700, 112)).As(out menu.NameField),
        Buttons.Plain("Found", Theme.Gold, Place.BottomCentre(460, 128).Inset(0, 56), Panels.Row("Content", Place.Fill, gap: 12).Holding(
            Labels.Plain("SHELL_FOUND", Theme.Head, Place.Item(Place.Hug, 64)),
            Pictures.Icon(ShellPictures.Of("money"), 52),
            Labels.Blank("Price", Theme.Head, Place.Item(Place.Hug, 64)).As(out menu.Price))).As(out menu.FoundButton));

    /// <summary>Of the player's own clan, or of another that they have opened.</summary>
    static Node Details(ClanMenu menu) => Panels.Plate("Details", Theme.Panel, Place.At(48, 176, Width, 864)).Holding(
        Buttons.Card("Emblem", null, Place.At(24, 24, 160, 160),
            Cards.Showcase(Place.Fill, Theme.Tokens, Pictures.Icon(null, 116).As(out menu.Emblem))).As(out menu.EmblemButton),
        Labels.PlayerName(Theme.Big, Place.At(208, 32, 440, 80), Align.Left).As(out menu.Name),
        Labels.Blank("Size", Theme.Label, Place.At(208, 116, 440, 48), Align.Left, Theme.Secondary).As(out menu.Size),
        Buttons.Text("Leave", "SHELL_LEAVE", Theme.Violet, Place.TopRight(208, 104).Inset(24, 48)).As(out menu.LeaveButton),
        Buttons.Text("Close", "SHELL_CLAN_CLOSE", Theme.Violet, Place.TopRight(208, 104).Inset(24, 48)).As(out menu.BackToOwnButton),
        Fields.Line("Description", Place.At(24, 204, Width - 48, 80)).As(out menu.Description),
        Panels.Column("Members", Place.Within(new Edges(24, 304, 24, 24)), gap: 8).With(menu.Members = new(MemberRow, initialSize: 0)));

    /// <summary>
    /// Makes a new widget on each call, since its fields hold the parts of just one row. Sharing a
    /// widget would make the rows overwrite each other's labels.
    /// </summary>
    static Node MemberRow()
    {
        var row = new ClanMemberWidget();
        // 852 wide, the same as the column that holds the rows, which is inset by 24 on both
        // sides.
        return Panels.Plate("Member", Theme.Well, Place.Item(Width - 48, 82)).With(row).Holding(
            Pictures.Named(null, Place.Left(56, 56).Inset(20, 0)).As(out row.Rank),
            Labels.PlayerName(Theme.Number, Place.Left(440, 56).Inset(100, 0), Align.Left).As(out row.Nick),
            Pictures.Named("currency_trophy", Place.Left(48, 48).Inset(556, 0)),
            Labels.Blank("Elo", Theme.Number, Place.Left(120, 56).Inset(612, 0), Align.Left).As(out row.Elo),
            Buttons.Icon("Kick", "icon_remove_friend", Theme.Violet, Place.Right(92, 72).Inset(8, 0)).As(out row.KickButton));
    }

    /// <summary>
    /// `Join` stands beside the `Open` card and not inside it, so that each has its own area to
    /// press: the card takes the left 620 units, and `Join` keeps to the right edge.
    /// </summary>
    static Node ClanRow()
    {
        var row = new ClanRowWidget();
        return Panels.Plate("Clan", Theme.Panel, Place.Item(0, 152)).With(row).Holding(
            Buttons.Card("Open", null, Place.Left(620, 152),
                Pictures.Named(null, Place.Left(112, 112).Inset(24, 4)).As(out row.Emblem),
                Labels.PlayerName(Theme.Head, Place.At(156, 18, 450, 64), Align.Left).As(out row.Name),
                Labels.Blank("Size", Theme.Label, Place.At(156, 82, 450, 44), Align.Left, Theme.Secondary).As(out row.Size))
                .As(out row.OpenButton),
            Buttons.Text("Join", "SHELL_JOIN", Theme.Mint, Place.Right(208, 104).Inset(24, 4)).As(out row.JoinButton));
    }

    /// <summary>
    /// Used for the founding name and for the search, so neither accepts more characters than the
    /// longest clan name.
    /// </summary>
    static Node Field(string name, Place place) => new(name, place) {
        new Image(Theme.Tag, Theme.Night),
        new InputField(Theme.Speech, Theme.Cream, new Edges(32, 8)) { MaxLength = ClanDynamicModel.LongestName },
    };
}
