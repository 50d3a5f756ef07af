/*
 * Lifts one node at a time above the dialog's veils by adding a canvas to it, and can frame it
 * with a glowing ring. `SetOnGameObject` starts this and `Hide` undoes it. Between them
 * `OnLateUpdate` measures the target each frame through `AreaOf` and fits `Mask` to it, so the
 * ring follows a target that moves or grows.
 */
using System.Numerics;
using SkiaSharp;

namespace Gorvash.Menus;

/// <summary>Shows a node above the dialog's veils, and optionally draws a ring of light around it.</summary>
sealed class FocusObject : Component
{
    /// <summary>
    /// A curve that runs 12 outside a corner of `Theme.Radius` needs a radius larger by 12, or the
    /// gap would narrow at the corners.
    /// </summary>
    const float Gap = 12, Corner = Theme.Radius + Gap, GlowReach = 44;

    static readonly Sprite Ring = new Surface(Corner, Colour.Clear) { Outline = new(3, Theme.Ink), Ring = new(9, Theme.Cream) }
        .ToSprite("focus ring");

    /// <summary>
    /// The borders take 2 * `Corner` from each side of a picture 4 * `Corner` + 4 wide, which
    /// leaves 4 in the middle to stretch.
    /// </summary>
    static readonly Sprite Glow = new("focus glow", new Vector2(4 * Corner + 4), PaintGlow)
    {
        Border = new Edges(2 * Corner, 2 * Corner),
        Bleed = GlowReach,
    };

    [Assigned] internal Node Mask = null!;

    Node? _target;
    Canvas? _lift;
    bool _hasRing;

    public static Node Layout()
    {
        var focus = new FocusObject();
        return new Node("Focus") {
            focus,
            DialogDepth.Ring.ToCanvas(),
            new Node("Mask", Place.Centre(0, 0)) {
                new Arrival(scale: 1.3f),
                new Node("Glow") { new Image(Glow, Theme.Coins), new CanvasGroup(), new Swaying(1.6f) { Dim = .5f } },
                Panels.Plate("Ring", Ring, Place.Within(3)),
            }.Inactive().As(out focus.Mask),
        };
    }

    public void SetOnGameObject(Node element, bool hasRing)
    {
        // Without this the previous target would keep its canvas and stay above the veils.
        Hide();
        _hasRing = hasRing;
        _target = element;
        _lift = element.Add(DialogDepth.Target.ToCanvas());
    }

    public void Hide()
    {
        // The canvas sits on the target and may already be gone with it.
        if (_lift is { IsGone: false }) _lift.Destroy();
        _lift = null;
        _target = null;
        Mask.Active = false;
    }

    protected override void OnLateUpdate()
    {
        // An inactive target hides the ring but isn't forgotten, so the ring returns with it.
        Mask.Active = _hasRing && _target is { ActiveInTree: true };
        if (!Mask.Active) return;

        var area = Node.Rect.AreaOf(_target!).Grown(new Vector2(Gap));
        Mask.Rect.Position = area.Centre;
        Mask.Rect.Size = area.Size;
    }

    static void PaintGlow(SKCanvas canvas)
    {
        // The blur's sigma is 44 / 4 = 11. Half the stroke, 14, leaves 30 of the 44 bleed for the
        // fade, about 2.7 sigma, so a wider stroke or blur would be cut off at the edge.
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, GlowReach / 4);
        using var paint = new SKPaint { Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 28, MaskFilter = blur };
        canvas.DrawRoundRect(SKRect.Create(Glow.Size.X, Glow.Size.Y), Corner, Corner, paint);
    }
}

static class Areas
{
    /// <summary>Returns the area that another node covers, in the coordinates of this rectangle.</summary>
    public static Box AreaOf(this Rect rect, Node other)
    {
        // Window pixels are the common ground between two nodes that may lie under different
        // parents or canvases.
        var pixels = other.Rect.InWindow;
        return new Box(rect.ToLocal(pixels.Min), rect.ToLocal(pixels.Max));
    }
}
