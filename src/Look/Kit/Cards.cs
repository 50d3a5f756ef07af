using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>Frames, glows and bubbles that present a prize or a speaker.</summary>
public static class Cards
{
    /// <summary>A framed picture with rays of light behind it. Its first image has the tone, such as `Theme.PrizeBlue`.</summary>
    public static Node Showcase(Place place, Colour tone, params ReadOnlySpan<Node> content) => new("Showcase", place) {
        new Image(Theme.PortraitTone, tone),
        new Node("Inside", Place.Within(5)) {
            new Clipping(),
            Backdrops.Rays(Place.Between(-.6f, -.6f, 1.6f, 1.6f), Colour.White.WithAlpha(.8f)),
        }.Holding(content),
        new Node("Frame", Place.Within(2)) { new Image(Theme.PortraitFrame) },
    };

    /// <summary>A pulsing light around a card that can be claimed. Add it to the card's parent, before the card.</summary>
    public static Node Glow(Colour colour) =>
        Panels.Plate("Glow", Theme.Halo, Place.Fill.OutsideLayout(), colour).With(new CanvasGroup(), new Swaying(1.2f) { Dim = .6f });

    /// <summary>
    /// A cream bubble for plain dark text. Its point is in the middle of one side: `towards` is left, right, top or bottom.
    /// </summary>
    public static Node Bubble(string name, Place place, Align towards, params ReadOnlySpan<Node> content)
    {
        var (point, degrees) = towards switch
        {
            Align.Left => (Place.Left(48, 48), -90),
            Align.Right => (Place.Right(48, 48), 90),
            Align.Top => (Place.TopCentre(48, 48), 180),
            _ => (Place.BottomCentre(48, 48).Moved(0, Theme.PanelLip), 0),
        };
        var tip = Pictures.Named("bubble_point", point.Pivoted(.5f, .5f).OutsideLayout());
        tip.LocalRotation = System.Numerics.Quaternion.CreateFromAxisAngle(System.Numerics.Vector3.UnitZ, float.DegreesToRadians(degrees));
        return Panels.Plate(name, Theme.Paper, place).Holding(tip).Holding(content);
    }

    /// <summary>
    /// A box for what a hero says: two lines of text from `textLeft` on, the speaker's name above
    /// them, and an arrow that says that there is more.
    /// </summary>
    public static Node DialogBox(Place place, float textLeft, out Label speaker, out Label text, out Node arrow) =>
        Panels.Plate("DialogBox", Theme.SpeechPaper, place).Holding(
            new Node("Speaker", Place.TopLeft(Place.Hug, 80).Inset(textLeft - 4, -40)) {
                new Image(Theme.Violet),
                new HorizontalLayout { Padding = new Edges(32, 0, 32, Theme.ButtonLip) },
                Labels.Blank("Name", Theme.Head, Place.Item(Place.Hug, 56)).As(out speaker),
            },
            new Node("Text", Place.Within(new Edges(textLeft, 56, 112, 32))) {
                new Label(Theme.Speech) { Colour = Theme.Ink, Align = Align.Left, Wraps = true, Rich = true }.As(out text),
            },
            Pictures.Named("dialog_arrow", Place.BottomRight(48, 48).Inset(40, 40)).With(new Swaying(.8f) { Up = 5 }).As(out arrow));
}
