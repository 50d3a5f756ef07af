using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;
using SkiaSharp;

namespace Gorvash.MatchView;

/// <summary>
/// Shows a thin red rim around the window while the player's own hero has little health, and a wider one for a moment at each hit.
/// In a fight nobody watches the small health bar, but nothing should cover the picture for long either.
/// </summary>
sealed class DangerGlow : Component
{
    const float FadePerSecond = 3, BlowSeconds = .45f;

    /// <summary>Share of the hero's health from which a hit is shown at full strength.</summary>
    const float HardestBlow = .08f;

    static readonly Sprite Rim = Edge("danger rim", reach: 36), Veil = Edge("danger veil", reach: 150);

    [Assigned] internal CanvasGroup Steady = null!, Blow = null!;

    public bool IsOn { get; set; }

    public static Node Layout()
    {
        var glow = new DangerGlow();
        return new Node("Danger") {
            glow,
            new Node("Rim") { new Image(Rim, Palette.Blood), new CanvasGroup { Alpha = 0 }.As(out glow.Steady) },
            new Node("Veil") { new Image(Veil, Palette.Blood), new CanvasGroup { Alpha = 0 }.As(out glow.Blow) },
        };
    }

    /// <summary>Shows a hit. `share` is the damage as a share of the hero's maximum health.</summary>
    public void OnBlow(float share)
    {
        if (IsOn) Blow.Alpha = MathF.Max(Blow.Alpha, MathF.Min(share / HardestBlow, 1));
    }

    protected override void OnUpdate()
    {
        Steady.Alpha = Math.Clamp(Steady.Alpha + (IsOn ? 1 : -1) * FadePerSecond * Clock.Delta, 0, 1);
        Blow.Alpha = MathF.Max(0, Blow.Alpha - Clock.Delta / BlowSeconds);
    }

    static Sprite Edge(string name, float reach)
    {
        var size = new Vector2(2 * reach + 8);
        return new(name, size, Paint) { Border = new Edges(reach, reach) };

        void Paint(SKCanvas canvas)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, reach / 4);
            using var paint = new SKPaint
            {
                Color = SKColors.White,
                Style = SKPaintStyle.Stroke,
                StrokeWidth = reach / 2,
                MaskFilter = blur,
            };
            canvas.DrawRect(SKRect.Create(size.X, size.Y), paint);
        }
    }
}
