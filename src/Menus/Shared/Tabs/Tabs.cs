namespace Gorvash.Menus;

static class Tabs
{
    const float Height = 96, Gap = 32;

    /// <summary>Builds a row of tabs. To listen to them, get its `GorvashTabButtonsGroup` with `As`.</summary>
    public static Node Row(Place place, params ReadOnlySpan<Node> tabs) =>
        Panels.Row("Tabs", place, Gap).With(new GorvashTabButtonsGroup()).Holding(tabs);

    /// <summary>Builds a tab. It can only be locked if it has a `lockedKey`, the key of the warning that is then shown.</summary>
    public static Node Tab(string name, string? icon, string textKey, float width = 288, string? lockedKey = null, TextStyle? style = null)
    {
        var tab = new GorvashTabButton { WarningKey = lockedKey ?? "", PressedScale = .95f };
        var content = Panels.Row("Content", Place.Fill, gap: 12);
        if (icon is not null) content.Add(Pictures.Icon(icon, 44));
        content.Add(Labels.Plain(textKey, style ?? Theme.Label, Place.Item(Place.Hug, 48)).As(out tab.Caption));

        var node = Buttons.Of(tab, name, Theme.Deep, Place.Item(width, Height), content);
        return lockedKey is null ? node : node.Holding(
            Badges.Lock().As(out tab.LockImage).Inactive(),
            Panels.Warning(Place.Centre(Place.Hug, 80)).As(out tab.Warning));
    }
}
