using Gorvash.Engine;
using Gorvash.Engine.UI;
using SkiaSharp;

namespace Gorvash.Look;

/// <summary>
/// The text styles, colours and surfaces that screens share. Measures are units of the 1920 x 1080 layout, on a grid of 8.
/// </summary>
public static class Theme
{
    public const float SideMargin = 48, EndMargin = 40;
    public const float GapInGroup = 16, GapBetweenCards = 24, GapBetweenGroups = 40;
    public const float Radius = 24;

    // Colours, by role.
    public static Colour Ink => Palette.Ink;
    public static Colour Cream => Palette.Cream;
    public static Colour Prose => Colour.Rgb(0xE7DDF9);
    public static Colour Secondary => Colour.Rgb(0xC9BEEF);
    public static Colour Night => Colour.Rgb(0x261B49);
    public static Colour Gain => Palette.Mint;
    public static Colour Coral => Colour.Rgb(0xFF5C6E);
    public static Colour Sky => Colour.Rgb(0x58B7FF);
    public static Colour Souls => Colour.Rgb(0xA9F1FF);
    public static Colour Tokens => Colour.Rgb(0x8D7BF0);
    public static Colour Coins => Colour.Rgb(0xFFB43D);
    public static Colour Stress => Colour.Rgb(0xC2560E);
    public static (Colour Top, Colour Bottom) Gilded => (Colour.Rgb(0xFFF6C2), Colour.Rgb(0xFFB92E));

    // The backgrounds of prizes: gems, coins, essence, tokens.
    public static Colour PrizeBlue => Colour.Rgb(0x5F7FDC);
    public static Colour PrizeAmber => Colour.Rgb(0xE39458);
    public static Colour PrizeMint => Colour.Rgb(0x46B89C);
    public static Colour PrizeSky => Colour.Rgb(0x5FAEE0);

    // Text.
    public static readonly FontFamily Font =
        new("Dosis", "Nunito", "Varela Round", "Arial Rounded MT Bold", "DejaVu Sans") { LetterWidth = .42f };

    public static readonly TextStyle Tiny = Inked(22, 800, outline: 5, drop: 1);
    public static readonly TextStyle Small = Inked(26, 700, outline: 4.5f, drop: 2);
    public static readonly TextStyle Label = Inked(30, 800, outline: 5.5f, drop: 2);
    public static readonly TextStyle Number = Inked(36, 800, outline: 6.5f, drop: 3);
    public static readonly TextStyle Head = Heading(46, outline: 8, drop: 3);
    public static readonly TextStyle Big = Heading(60, outline: 9, drop: 4);
    public static readonly TextStyle Clock = Inked(64, 800, outline: 10, drop: 4);
    public static readonly TextStyle Title = Heading(76, outline: 10, drop: 5);
    public static readonly TextStyle Play = Heading(92, outline: 14, drop: 6) with { Spacing = 4 };
    public static readonly TextStyle Result = Heading(120, outline: 21, drop: 7) with { Spacing = 2 };
    public static readonly TextStyle Shout = Heading(200, outline: 30, drop: 12) with { Spacing = 4 };
    public static readonly TextStyle Sentence = new(Font, 30, 700);
    public static readonly TextStyle Message = new(Font, 38, 700);
    public static readonly TextStyle Speech = new(Font, 46, 700) { LineHeight = 1.3f };

    /// <summary>Dark letters on a light plate.</summary>
    public static readonly TextStyle Imprint = new(Font, 28, 800);

    // Surfaces.
    static readonly Surface PanelSurface = Plate(0x4A3A88, 0x3D2F73, lip: (6, 0x2E2259), edge: (3, 0x6353A8), shadow: (10, .4f));
    static readonly Surface DeepSurface = Plate(0x3A2C70, 0x31255F, lip: (6, 0x261B4B), edge: (3, 0x4E3F8E), shadow: (10, .4f));
    static readonly Surface PaperSurface = Plate(0xFFF9EA, 0xFBE8C6, lip: (6, 0xC9A98F), edge: (3, 0xFFFFFF), shadow: (10, .4f));
    static readonly Surface ButtonSurface = Plate(0x7767C6, 0x5A4AA6, lip: (6, 0x382A70), edge: (3, 0x9A8BE0), shadow: (10, .4f));

    public static readonly Sprite Panel = PanelSurface.ToSprite("panel");

    /// <summary>A panel that is idle or done.</summary>
    public static readonly Sprite Deep = DeepSurface.ToSprite("deep");

    /// <summary>A panel that appears over a screen for a moment. It is dark, so that every currency's colour can be read on it.</summary>
    public static readonly Sprite Hovering = (DeepSurface with { Ring = new(6, Cream) }).ToSprite("hovering");

    /// <summary>A panel for premium offers and prizes.</summary>
    public static readonly Sprite Berry =
        Plate(0xB8489E, 0x86348A, lip: (6, 0x5A2266), edge: (3, 0xE07CC4), shadow: (10, .4f)).ToSprite("berry");

    /// <summary>Bubbles and dialogs, with plain ink text.</summary>
    public static readonly Sprite Paper = PaperSurface.ToSprite("paper");
    public static readonly Sprite SpeechPaper = (PaperSurface with { Radius = 40 }).ToSprite("speech");

    /// <summary>Sunk into a panel: a row of figures, a field to type into.</summary>
    public static readonly Sprite Well = new Surface(18, Colour.Rgb(0x2B1F4F, .7f)).ToSprite("well");

    /// <summary>A row of figures that has reached its goal.</summary>
    public static readonly Sprite DoneWell =
        new Surface(18, Colour.Rgb(0x2FC492, .45f)) { Outline = new(3, Gain) }.ToSprite("done well");

    /// <summary>Light around a plate; white, to be tinted.</summary>
    public static readonly Sprite Halo =
        new Surface(Radius, Colour.White) { Outline = new(8, Colour.White), Shadow = (0, 32, Colour.White) }.ToSprite("halo");

    /// <summary>A panel that is chosen, or the player's own.</summary>
    public static readonly Sprite Chosen = (ButtonSurface with { Ring = new(6, Cream) }).ToSprite("chosen");

    /// <summary>A panel that is chosen and has much content. It is darker than `Chosen`.</summary>
    public static readonly Sprite ChosenPanel = (PanelSurface with { Ring = new(6, Cream) }).ToSprite("chosen panel");

    /// <summary>The one main action of a screen.</summary>
    public static readonly Sprite Gold = Pressable("gold", 0xFFDD6E, 0xFFB92E, lip: 0xD5781C, edge: 0xFFF0B0);

    public static readonly Sprite Violet = Pressable("violet", 0x7767C6, 0x5A4AA6, lip: 0x382A70, edge: 0x9A8BE0);
    public static readonly Sprite Mint = Pressable("mint", 0x5FE8B8, 0x2FC492, lip: 0x17805F, edge: 0xB4FBE0);
    public static readonly Sprite Off = Pressable("off", 0x6B6685, 0x5A5574, lip: 0x3D3956, edge: 0x837E9E);
    public const float ButtonLip = 10, PanelLip = 6;

    /// <summary>For information that can't be pressed. It is translucent, so that the match can be seen behind the HUD.</summary>
    public static readonly Sprite Glass =
        new Surface(Radius, Colour.Rgb(0x2B1F4F, .78f)) { Outline = new(3, Ink.WithAlpha(.55f)) }.ToSprite("glass");

    /// <summary>A key of the keyboard; white, to be tinted.</summary>
    public static readonly Sprite KeyCap =
        new Surface(12, Colour.White) { Lip = new(6, Colour.Rgb(0xB3A6D6)), Outline = new(3, Ink) }.ToSprite("key");

    /// <summary>A small plate for one word; white, to be tinted.</summary>
    public static readonly Sprite Tag = new Surface(14, Colour.White) { Outline = new(4, Ink) }.ToSprite("tag");

    public const float PortraitRadius = 20;
    public static Colour UnlitTone => Colour.Rgb(0x9C8CD8);
    public static readonly Sprite PortraitTone = new Surface(PortraitRadius, Colour.White, Colour.Rgb(0xA79CB8)).ToSprite("portrait tone");

    public static readonly Sprite PortraitFrame =
        new Surface(PortraitRadius - 2, Colour.Clear) { Outline = new(5, Ink) }.ToSprite("portrait frame");

    // Bars.
    public static readonly BarLook HairBar = new(4), FoeBar = new(12), RowBar = new(14), HeroBar = new(20);
    public static readonly BarLook Bar = new(26), WideBar = new(40);

    static readonly System.Collections.Concurrent.ConcurrentDictionary<int, Sprite> Discs = new();

    /// <summary>A disc of that radius, or a capsule if the node is wider; white, to be tinted.</summary>
    public static Sprite Disc(int radius) =>
        Discs.GetOrAdd(radius, static size => new Surface(size, Colour.White) { Outline = new(4, Ink) }.ToCapsule("disc"));

    /// <summary>A white line in a quarter circle, from the middle of the top edge to the middle of the right edge.</summary>
    public static Sprite Bend(float radius, float thickness) => new("bend", new(2 * radius), canvas =>
    {
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true, IsStroke = true, StrokeWidth = thickness };
        canvas.DrawArc(new(radius, -radius, 3 * radius, radius), startAngle: 90, sweepAngle: 90, useCenter: false, paint);
    });

    /// <summary>Returns the height of a surface's lip, the darker edge below its face.</summary>
    public static float LipOf(Sprite? surface) =>
        surface == Gold || surface == Violet || surface == Mint || surface == Off ? ButtonLip
        : surface is null || surface == Glass || surface == Well || surface == DoneWell ? 0
        : PanelLip;

    /// <summary>The style of headings and of the words on buttons.</summary>
    static TextStyle Heading(float size, float outline, float drop) => Inked(size, 800, outline, drop) with { FillsGaps = true };

    static TextStyle Inked(float size, int weight, float outline, float drop) =>
        new(Font, size, weight) { Outline = outline, Drop = drop, Ink = Ink };

    static Sprite Pressable(string name, uint top, uint bottom, uint lip, uint edge) =>
        Plate(top, bottom, (ButtonLip, lip), (4, edge), shadow: (12, .45f)).ToSprite(name);

    static Surface Plate(
        uint top, uint bottom, (float Width, uint Rgb) lip, (float Width, uint Rgb) edge, (float Down, float Ink) shadow) =>
        new(Radius, Colour.Rgb(top), Colour.Rgb(bottom))
        {
            Lip = new(lip.Width, Colour.Rgb(lip.Rgb)),
            Edge = new(edge.Width, Colour.Rgb(edge.Rgb)),
            Outline = new(4, Ink),
            Shadow = (shadow.Down, 18, Ink.WithAlpha(shadow.Ink)),
        };

    /// <summary>The three layers of a fully round bar. The filling is white, to be tinted; the gloss lies over it.</summary>
    public sealed record BarLook(float Height)
    {
        public Sprite Trough { get; } = new Surface(Height / 2, Colour.Rgb(0x1F1540)) { Outline = new(3, Ink) }.ToCapsule("trough");
        public Sprite Filling { get; } = new Surface(Height / 2, Colour.White).ToCapsule("filling");
        public Sprite Gloss { get; } = new Surface(Height / 2, Colour.Clear) { Gloss = (.42f, new(1, 1, 1, .42f)) }.ToCapsule("gloss");
    }
}
