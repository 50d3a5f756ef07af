namespace Gorvash.Menus;

static class HelpMenuLayout
{
    public static Node Build()
    {
        var view = new HelpMenuView();
        var column = Place.Between(.5f, 0, .5f, 1).Moved(0, -80) with { SizeDelta = new(1400, -160) };
        var contact = Place.TopRight(380, 96).Inset(Theme.SideMargin, Theme.EndMargin);
        return Frames.Screen(view, "UI_HELP_TITLE",
            Lists.Scrolling("Questions", Axis.Vertical, column, Theme.GapBetweenCards, out view.Cards),
            Buttons.Text("Contact", "UI_HELP_CONTACT", Theme.Violet, contact, "icon_chat").As(out view.ContactButton));
    }

    /// <summary>Builds the card of a question. Its height depends on the answer.</summary>
    public static Node Card(string section, string key, string icon, Colour tone) => new(section, Place.Item(0, Place.Hug)) {
        new Image(Theme.Panel),
        new VerticalLayout(4) { Padding = new Edges(184, 24, 40, 36), StretchesItems = true },
        Labels.Plain(key, Theme.Head, Place.Item(0, 64), Align.Left),
        Labels.Sentence("Answer", Place.Item(0, Place.Hug), Align.TopLeft, key: key + "_ANSWER"),
        Cards.Showcase(Place.At(24, 20, 128, 120).OutsideLayout(), tone, Pictures.Icon(icon, 76)),
    };
}

sealed class HelpMenuSample() : MenuSample<HelpMenuView>("help", HelpMenuLayout.Build)
{
    protected override void Fill(HelpMenuView view) => view.SetData(section: "", offersContact: true);
}
