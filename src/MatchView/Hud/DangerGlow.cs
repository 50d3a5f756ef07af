using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using SkiaSharp;

namespace Gorvash.MatchView;

/// The window's rim throbs while the player's own hero is about to fall. In a fight nobody watches the little bar.
sealed class DangerGlow : Component
{
    const float Reach = 150, FadePerSecond = 3;

    static readonly Sprite Rim = new("danger rim", new Vector2(2 * Reach + 8), PaintRim) { Border = new Edges(Reach, Reach) };

    [Assigned] internal CanvasGroup Group = null!;

    public bool IsOn { get; set; }

    public static Node Layout()
    {
        var glow = new DangerGlow();
        return new Node("Danger") {
            glow,
            new CanvasGroup { Alpha = 0 }.As(out glow.Group),
            new Node("Rim") { new Image(Rim, Palette.Blood), new CanvasGroup(), new Swaying(.9f) { Dim = .45f } },
        };
    }

    protected override void OnUpdate() => Group.Alpha = Math.Clamp(Group.Alpha + (IsOn ? 1 : -1) * FadePerSecond * Clock.Delta, 0, 1);

    static void PaintRim(SKCanvas canvas)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Reach / 4);
        using var paint = new SKPaint { Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = Reach / 2, MaskFilter = blur };
        canvas.DrawRect(SKRect.Create(Rim.Size.X, Rim.Size.Y), paint);
    }
}
