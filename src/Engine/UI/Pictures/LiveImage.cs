/*
 * Draws a live picture's texture over the rectangle. `Draw` gives the source the size in pixels,
 * selects its texture, then adds one quad or, if there is a radius, a polygon that follows the
 * rounded outline.
 */
using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Shows a live picture, stretched over the rectangle.</summary>
public sealed class LiveImage(ILivePicture? source = null) : Graphic
{
    const int StepsPerCorner = 6;

    public ILivePicture? Source { get; set; } = source;

    /// <summary>Radius of the rounded corners, in units. Their edges aren't smooth, so cover them with a frame.</summary>
    public float Radius { get; set; }

    internal override void Draw(DrawList list, Box area)
    {
        var size = Vector2.Round(area.Size * list.Scale);
        if (size.X < 1 || size.Y < 1 || Source is null) return;
        Source.Ask((int)size.X, (int)size.Y);

        var corner = list.ToPixels(area.Min);
        // Adding the rounded size to the corner makes the picture cover exactly as many pixels as
        // the source was told.
        var pixels = new Box(corner, corner + size);
        var whole = new Box(Vector2.Zero, Vector2.One);
        list.UseLive(Source);
        if (Radius <= 0)
        {
            list.Quad(pixels, whole, Colour);
            return;
        }

        // The outline is in shares of the rectangle: a radius of 10 in 200 by 100 units becomes
        // (0.05, 0.1), which is round again once stretched.
        var radius = new Vector2(Radius) / area.Size;
        Span<Vector2> rim = stackalloc Vector2[4 * StepsPerCorner];
        for (var i = 0; i < rim.Length; i++)
        {
            var (quarter, step) = Math.DivRem(i, StepsPerCorner);
            // Dividing by one less than the steps gives each corner both its ends: steps 0 to 5 of
            // quarter 0 run from 0 to 90 degrees, and quarter 1 starts at 90 about the next
            // centre. The polygon's straight sides join them.
            var (sin, cos) = MathF.SinCos((quarter + step / (StepsPerCorner - 1f)) * MathF.PI / 2);
            var centre = new Vector2(quarter is 0 or 3 ? 1 - radius.X : radius.X, quarter < 2 ? 1 - radius.Y : radius.Y);
            rim[i] = centre + new Vector2(cos, sin) * radius;
        }

        list.Cutout(pixels, whole, Colour, rim);
    }
}
