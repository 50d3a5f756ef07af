namespace Gorvash.Shell;

static class ShellFrames
{
    /// <summary>The place for the content of a screen's stage: below the head, within the margins.</summary>
    public static Place Body => Place.At(Theme.SideMargin, Frames.HeadHeight, 1824, 864);

    /// <summary>Builds a screen of the shell. Its content is laid out at 1920 x 1080, as one picture.</summary>
    public static Node Screen(ShellMenu menu, string titleKey, params ReadOnlySpan<Node> content) => Frames.Screen(menu, titleKey,
        Panels.Stage("Stage").With(new CanvasGroup().As(out menu.Content)).Holding(content),
        Purse.TopBar());

    /// <summary>Builds a button with a label for the caller to fill. If `resource` isn't null, its picture is before the label.</summary>
    public static Node Button(string name, Sprite face, Place place, string? resource, out Label words)
    {
        var content = Panels.Row("Content", Place.Fill, gap: 8);
        if (resource is not null) content.Add(Pictures.Icon(ShellPictures.Of(resource), 44));
        content.Add(Labels.Blank("Words", Theme.Number, Place.Item(Place.Hug, 48)).As(out words));
        return Buttons.Plain(name, face, place, content);
    }
}

/// <summary>The pictures of the demo data's resources, buildings and items.</summary>
static class ShellPictures
{
    static readonly Dictionary<string, string> ById = new()
    {
        ["money"] = "currency_coin",
        ["gems"] = "currency_gem",
        ["wood"] = "shell_wood",
        ["builders"] = "shell_hammer",
        ["MAIN_BUILDING"] = "shell_hall",
        ["SAWMILL"] = "shell_sawmill",
        ["KILN"] = "shell_kiln",
        ["WHETSTONE"] = "relic_001",
        ["MOON_SHIELD"] = "relic_005",
        ["WINGED_BOOT"] = "relic_008",
        ["POT_LID"] = "relic_012",
        ["KNITTING_NEEDLE"] = "relic_015",
        ["TOADSTOOL"] = "relic_018",
        ["CUP_OF_TEA"] = "relic_024",
        ["HONEY_POT"] = "relic_025",
        ["WINTER_CROWN"] = "relic_046",
    };

    public static string? Of(string? id) => ById.GetValueOrDefault(id ?? "");
}
