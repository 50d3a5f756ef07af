/*
 * Builds the nodes behind the widgets of `Gui`. `Gui.Put` calls a builder only when it finds no
 * node to reuse, gives the result the widget's name, and then looks up the `GuiButton`,
 * `GuiField`, `GuiSlider` or `Label` in it. So each builder must attach the component that its
 * widget asks for.
 */
namespace Gorvash.Debug;

/// <summary>The look of the tools' widgets: flat and dense, in the game's colours. All sizes follow from the font size.</summary>
sealed class GuiStyle(float fontSize, float toggleSize)
{
    const int LongestText = 400;

    static readonly Sprite Face = new Surface(8, Colour.White).ToSprite("gui face");
    static readonly Colour Sunk = Colour.Rgb(0x170F33), Raised = new(1, 1, 1, .07f);

    readonly TextStyle _text = new(Theme.Font, fontSize, 700);

    /// <summary>
    /// Rounded to whole units: a font size of 20 gives a gap of 7 and a line height of 34.
    /// </summary>
    public float Gap => MathF.Round(fontSize / 3);

    float LineHeight => MathF.Round(fontSize * 1.7f);

    /// <summary>Builds a background. Presses don't go through to whatever lies behind it.</summary>
    public static Node Plate(Place place) => new("Plate", place) { new Image(Face, Theme.Night), new PointerShield() };

    public static Node Separator(float height) => new("Separator", Wide(height))
    {
        new Node("Line", Place.Within(new Edges(0, height * .4f))) { new Image(Theme.Secondary.WithAlpha(.3f)) },
    };

    public Node Scrolling(Place place)
    {
        // `items` is the inner node that holds the entries, so the padding is set there and not on
        // the outer `list`.
        var list = Lists.Scrolling("Scroll", Axis.Vertical, place, Gap, out var items);
        items.Require<LineLayout>().Padding = 2 * Gap;
        return list;
    }

    public Node Row(string name) => new(name, Wide(Place.Hug)) { new HorizontalLayout(Gap) };

    public Node Column(string name, bool isBoxed = false) => new(name, Wide(Place.Hug))
    {
        new Image(isBoxed ? Face : null, Raised),
        new VerticalLayout(Gap) { Padding = isBoxed ? Gap : 0, StretchesItems = true },
    };

    /// <summary>
    /// Only a label without a given width wraps.
    /// </summary>
    public Node Label(float? width) =>
        new("Label", Sized(width, Place.Hug)) { new Label(_text) { Align = Align.Left, Wraps = width is null } };

    public Node Heading() => new("Heading", Wide(LineHeight)) { new Label(_text with { Weight = 800 }) { Colour = Theme.Coins } };

    /// <summary>
    /// A button that is kept from the last picture isn't built again, so a later change of `align`
    /// or `width` under the same name has no effect.
    /// </summary>
    public Node Button(Align align, float? width)
    {
        var face = new Image(Face);
        var caption = new Label(_text) { Align = align, Colour = Theme.Cream, MinScale = .6f };
        return new Node("Button", Sized(width, LineHeight))
        {
            face,
            new GuiButton(face, caption),
            new Node("Caption", Place.Within(new Edges(Gap, 0))) { caption },
        };
    }

    /// <summary>
    /// A font size of 20 and a toggle size of 4 give a width of 28.
    /// </summary>
    public Node CheckBox() => Button(Align.Centre, width: fontSize + 2 * toggleSize);

    public Node Field()
    {
        // The same `field` is attached to the node and handed to `GuiField`, which listens to its
        // changes.
        var field = new InputField(_text, Theme.Cream, new Edges(Gap, 2)) { MaxLength = LongestText };
        return new Node("Field", Wide(LineHeight)) { new Image(Face, Sunk), field, new GuiField(field) };
    }

    public Node Slider()
    {
        var filling = new Image(Face, Theme.Gain);
        var slider = new Slider { Fill = filling };
        // `filling` sits in a child node of its own, and the slider reaches it through `Fill`.
        return new Node("Slider", Wide(fontSize)) { new Image(Face, Sunk), slider, new GuiSlider(slider), new Node("Filling") { filling } };
    }

    /// <summary>As wide as its column.</summary>
    static Place Wide(float height) => Place.Top(height);

    /// <summary>
    /// Without a width, the node is as wide as its column, and in a row `Gui.Put` lets it share the
    /// width.
    /// </summary>
    static Place Sized(float? width, float height) => width is { } given ? Place.Item(given, height) : Wide(height);
}
