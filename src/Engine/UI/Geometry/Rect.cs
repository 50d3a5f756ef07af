using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>
/// A node's rectangle; `Place` explains the terms. The node's scale and rotation act around the pivot.
/// The node's local position is added on top, so it can be animated even while a layout places the rectangle.
/// </summary>
public sealed class Rect
{
    readonly Node _node;

    /// <summary>The share of its parent that its place spanned. Kept, since a layout overwrites the anchors and still needs this.</summary>
    Vector2 _placedSpan;

    internal Rect(Node node, Place place)
    {
        _node = node;
        MoveTo(place);
    }

    public Vector2 AnchorMin { get; set; }
    public Vector2 AnchorMax { get; set; }
    public Vector2 Pivot { get; set; }

    /// <summary>Offset of the pivot from its point between the anchors, in units.</summary>
    public Vector2 Position { get; set; }

    public Vector2 SizeDelta { get; set; }
    public bool HugsWidth { get; set; }
    public bool HugsHeight { get; set; }
    public float Flex { get; set; }
    public bool IgnoresLayout { get; set; }

    public Vector2 Size
    {
        get => Spanned + SizeDelta;
        set => SizeDelta = value - Spanned;
    }

    /// <summary>The rectangle in its own space, whose origin is the pivot.</summary>
    public Box Area => AreaOf(Size);

    /// <summary>Transforms from the rectangle's own space to window pixels, y up.</summary>
    public Matrix3x2 ToWindow => _node.Parent is { } parent
        ? ToParent(parent.Rect.Area) * parent.Rect.ToWindow
        : ToParent(new Box(Vector2.Zero, ParentSize)) * Matrix3x2.CreateScale(Scaler.ScaleFor(Window));

    /// <summary>The window pixels that the rectangle covers, y up.</summary>
    public Box InWindow => Area.Transformed(ToWindow);

    Vector2 Window => _node.Tree?.ScreenSize ?? Scaler.Reference;
    Vector2 ParentSize => _node.Parent?.Rect.Size ?? Window / Scaler.ScaleFor(Window);
    Vector2 Spanned => AnchorMin == AnchorMax ? Vector2.Zero : ParentSize * (AnchorMax - AnchorMin);

    public void MoveTo(Place place)
    {
        AnchorMin = place.AnchorMin;
        AnchorMax = place.AnchorMax;
        Pivot = place.Pivot;
        Position = place.Position;
        (HugsWidth, HugsHeight) = (place.SizeDelta.X == Place.Hug, place.SizeDelta.Y == Place.Hug);
        SizeDelta = new Vector2(HugsWidth ? 0 : place.SizeDelta.X, HugsHeight ? 0 : place.SizeDelta.Y);
        Flex = place.Flex;
        IgnoresLayout = place.IgnoresLayout;
        _placedSpan = place.AnchorMax - place.AnchorMin;
    }

    /// <summary>Converts a window pixel (y up) to the rectangle's own space.</summary>
    public Vector2 ToLocal(Vector2 pixel) => Matrix3x2.Invert(ToWindow, out var back) ? Vector2.Transform(pixel, back) : Vector2.Zero;

    internal Box AreaIn(Box parent) => AreaOf(parent.Size * (AnchorMax - AnchorMin) + SizeDelta);

    internal Matrix3x2 ToParent(Box parent)
    {
        var offset = _node.LocalPosition;
        var turn = _node.LocalRotation;
        var scale = _node.LocalScale;
        var (cos, sin) = (1 - 2 * turn.Z * turn.Z, 2 * turn.Z * turn.W);
        var origin = parent.At(AnchorMin + (AnchorMax - AnchorMin) * Pivot) + Position;
        return new Matrix3x2(cos * scale.X, sin * scale.X, -sin * scale.Y, cos * scale.Y, origin.X + offset.X, origin.Y + offset.Y);
    }

    internal bool Hugs(Axis axis) => axis == Axis.Horizontal ? HugsWidth : HugsHeight;

    internal bool Spans(Axis axis) => _placedSpan.Along(axis) == 1;

    internal void Resize(Axis axis, float length) => Size = Size.With(axis, length);

    /// <summary>Places the rectangle at a distance from the parent's left or top edge.</summary>
    internal void Put(Axis axis, float distance, float length)
    {
        var (anchor, start) = axis == Axis.Horizontal ? (0, distance) : (1, -distance - length);
        (AnchorMin, AnchorMax) = (AnchorMin.With(axis, anchor), AnchorMax.With(axis, anchor));
        SizeDelta = SizeDelta.With(axis, length);
        Position = Position.With(axis, start + length * Pivot.Along(axis));
    }

    Box AreaOf(Vector2 size) => new(-size * Pivot, size * (Vector2.One - Pivot));
}
