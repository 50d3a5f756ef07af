namespace Gorvash.Menus;

/// <summary>The pieces of a layout that show currencies.</summary>
public static class Prices
{
    const float CounterHeight = 72;

    /// <summary>The player's counters in the upper right corner. They follow the balances by themselves.</summary>
    public static Node TopBar(params eResource[] resources) =>
        Panels.Row("TopBar", Place.TopRight(Place.Hug, CounterHeight).Inset(Theme.SideMargin, Theme.EndMargin + 12))
            .Holding([.. resources.Select(resource => Counter(resource, Place.Item(Place.Hug, CounterHeight)))]);

    public static Node Counter(eResource resource, Place place)
    {
        var counter = new ParticularResourceWidget(resource);
        return Panels.Chip(null, Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 48)).As(out counter.AmountLabel), place)
            .As(out counter.Icon)
            .With(counter);
    }

    /// <summary>An icon and an amount side by side, as wide as they need.</summary>
    public static Node Amount(TextStyle style, Place? place = null, ResourceWidget? widget = null)
    {
        widget ??= new ResourceWidget();
        return Panels.Row("Resource", place ?? Place.Item(Place.Hug, style.Size * 1.2f), gap: style.Size / 6).With(widget).Holding(
            Pictures.Icon(null, style.Size * 1.05f).As(out widget.Icon),
            Labels.Blank("Amount", style, Place.Item(Place.Hug, style.Size * 1.2f)).As(out widget.AmountLabel));
    }

    /// <summary>Builds a row for several amounts. To fill it, get its `ResourcesPool` with `As`.</summary>
    public static Node Amounts(TextStyle style, Place place) =>
        Panels.Row("Resources", place, Theme.GapBetweenCards).With(new ResourcesPool(() => Amount(style)));

    /// <summary>Builds a `BuyButtonBasic`. A text is placed before the price, or above it if the button is at least 128 high.</summary>
    public static Node Button(string name, Sprite face, Place place, string? textKey = null, TextStyle? style = null)
    {
        var button = new BuyButtonBasic();
        style ??= Theme.Number;
        var line = Place.Item(Place.Hug, style.Size * 1.2f);

        var content = textKey is not null && place.SizeDelta.Y >= 128
            ? Panels.Column("Content", Place.Fill, gap: 4, Align.Centre)
            : Panels.Row("Content", Place.Fill);
        if (textKey is not null) content.Add(Labels.Plain(textKey, style, line));
        content.Holding(
            Amounts(style, line).As(out button.Amounts).With(new ShakeUIAnimation().As(out button.Shake)),
            Labels.Plain("UI_COST_FREE", style, line).As(out button.FreeLabel));
        return Buttons.Of(button, name, face, place, content);
    }
}

sealed class ResourcesPool(Func<Node> template) : BatchedWidgetsPool<ResourceWidget, IResourceUIModel>(template, initialSize: 0);
