using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>How an image that is only partly filled is cut: from the left, from the bottom, or clockwise from the top.</summary>
public enum FillMethod { Horizontal, Vertical, Radial }

/// <summary>
/// Shows a sprite, tinted with `Colour`, or nothing if the sprite is null. A sprite with a border is stretched between its borders.
/// Any other keeps its aspect ratio and is fitted into the rectangle, unless `Stretches` or `TileOffset` is set.
/// </summary>
public sealed class Image(Sprite? sprite = null) : Graphic
{
    Vector2 _paintedAt, _wanted;
    Sprite? _drawn, _measured;

    public Image(Sprite? sprite, Colour colour) : this(sprite) => Colour = colour;

    /// <summary>A plain rectangle.</summary>
    public Image(Colour colour) : this(Sprite.Solid, colour) => Stretches = true;

    public Sprite? Sprite { get; set; } = sprite;
    public bool Stretches { get; set; }

    /// <summary>Repeats the sprite at its own size, moved by this share of a tile.</summary>
    public Vector2? TileOffset { get; set; }

    /// <summary>Space between the tiles, in units.</summary>
    public Vector2 TileGap { get; set; }

    public FillMethod FillMethod { get; set; }
    public float FillAmount { get; set => field = value > 0 ? MathF.Min(value, 1) : 0; } = 1;

    internal override float Reach => Sprite?.Bleed ?? 0;

    internal override void Draw(DrawList list, Box area)
    {
        if (Sprite is not { } sprite || FillAmount == 0 || area.IsEmpty) return;
        if (TileOffset is { } offset) DrawTiled(list, area, sprite, offset);
        else if (sprite.Border != default) DrawSliced(list, area, sprite);
        else DrawWhole(list, area, sprite);
    }

    Vector2 Filled => FillMethod == FillMethod.Vertical ? new Vector2(1, FillAmount) : new Vector2(FillAmount, 1);

    /// <summary>
    /// Returns the painted sprite. On a screen that is fading in, it may be null for a few pictures, until another thread has painted it.
    /// A sprite that this image has already shown is painted at once instead, so that it doesn't blink.
    /// </summary>
    Atlas.Region? Painting(DrawList list, Sprite sprite, Vector2 pixels)
    {
        var region = list.CanWait && _drawn != sprite ? list.Atlas.WhenReady(sprite, pixels) : list.Atlas.Of(sprite, pixels);
        if (region is not null) _drawn = sprite;
        return region;
    }

    void DrawWhole(DrawList list, Box area, Sprite sprite)
    {
        var zoom = area.Size / sprite.Size;
        if (!Stretches) zoom = new Vector2(MathF.Min(zoom.X, zoom.Y));
        area = Box.Around(area.Centre, (sprite.Size + new Vector2(2 * sprite.Bleed)) * zoom);

        // While the size is changing, the picture last painted is stretched; it is painted again when the size has settled.
        var wanted = Vector2.Round(area.Size * list.Scale);
        var isNear = wanted.X < _paintedAt.X * 1.5f && wanted.X > _paintedAt.X / 1.5f;
        if (sprite != _measured || wanted == _wanted || !isNear) _paintedAt = wanted;
        _measured = sprite;
        _wanted = wanted;

        if (Painting(list, sprite, _paintedAt) is not { } region) return;

        var corner = list.ToPixels(area.Min);
        var pixels = new Box(corner, Stretches ? list.ToPixels(area.Max) : corner + wanted);
        list.UsePage(region.Page);
        if (FillMethod == FillMethod.Radial && FillAmount < 1) DrawSector(list, pixels, region.Uv);
        else list.Quad(pixels with { Max = pixels.At(Filled) }, region.Uv with { Max = region.Uv.At(Filled) }, Colour);
    }

    void DrawSector(DrawList list, Box pixels, Box uv)
    {
        static Vector2 Rim(float turns)
        {
            var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
            return new Vector2(.5f) + new Vector2(sin, cos) * .5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        }

        for (var turns = 0f; turns < FillAmount; turns += .125f)
            list.Cutout(pixels, uv, Colour, [new(.5f), Rim(turns), Rim(MathF.Min(turns + .125f, FillAmount))]);
    }

    void DrawSliced(DrawList list, Box area, Sprite sprite)
    {
        var bleed = new Vector2(sprite.Bleed);
        var whole = sprite.Size + 2 * bleed;
        if (Painting(list, sprite, Vector2.Round(whole * list.Scale)) is not { } region) return;

        var low = Vector2.Round((sprite.Border.Min + bleed) * list.Scale);
        var high = Vector2.Round((sprite.Border.Max + bleed) * list.Scale);
        var full = new Box(list.ToPixels(area.Min - bleed), list.ToPixels(area.Max + bleed));

        // If the rectangle is too small for the borders, they are scaled down to fit.
        var squeeze = Vector2.Min(Vector2.One, full.Size / Vector2.Max(Vector2.One, low + high));

        // While a bar has hardly begun to fill, it shows only a part of its first end.
        var outer = full with { Max = list.ToPixels(area.At(Filled) + bleed) };
        var first = Vector2.Min(low * squeeze, outer.Size);
        var last = Vector2.Min(high * squeeze, outer.Size - first);

        ReadOnlySpan<Vector2> at = [outer.Min, outer.Min + first, outer.Max - last, outer.Max];
        ReadOnlySpan<Vector2> uv =
            [region.Uv.Min, region.Uv.At(first / squeeze / region.Pixels), region.Uv.At(Vector2.One - high / region.Pixels), region.Uv.Max];

        list.UsePage(region.Page);
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
                list.Quad(new Box(at[x].X, at[y].Y, at[x + 1].X, at[y + 1].Y), new Box(uv[x].X, uv[y].Y, uv[x + 1].X, uv[y + 1].Y), Colour);
    }

    void DrawTiled(DrawList list, Box area, Sprite sprite, Vector2 offset)
    {
        if (Painting(list, sprite, Vector2.Round(sprite.Size * list.Scale)) is not { } region) return;

        var pixels = new Box(list.ToPixels(area.Min), list.ToPixels(area.Max));
        var (size, step) = (region.Pixels, region.Pixels + Vector2.Round(TileGap * list.Scale));
        var start = pixels.Min + Vector2.Round((offset - new Vector2(MathF.Ceiling(offset.X), MathF.Ceiling(offset.Y))) * step);

        list.UsePage(region.Page);
        for (var y = start.Y; y < pixels.Max.Y; y += step.Y)
            for (var x = start.X; x < pixels.Max.X; x += step.X)
            {
                var corner = new Vector2(x, y);
                var seen = new Box(corner, corner + size).Intersect(pixels);
                list.Quad(seen, new Box(region.Uv.At((seen.Min - corner) / size), region.Uv.At((seen.Max - corner) / size)), Colour);
            }
    }
}
