using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>
/// Where a rectangle is in its parent, in units of the 1920 x 1080 layout, y up: `Place.TopLeft(200, 96).Inset(48, 40)`.
/// Anchors are shares of the parent, the pivot is a share of the rectangle. `SizeDelta` is added to the size that the anchors span.
/// </summary>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    /// <summary>Given as a width or height, makes the rectangle as large as the label or layout on the same node needs.</summary>
    public const float Hug = float.NegativeInfinity;

    /// <summary>This rectangle's share of the room that is left over in a row or column. With 0 it keeps its own size.</summary>
    public float Flex { get; init; }

    /// <summary>The parent's layout leaves this rectangle where it is.</summary>
    public bool IgnoresLayout { get; init; }

    public static Place Fill => Within(0);

    public static Place TopLeft(float width, float height) => Pinned(0, 1, width, height);
    public static Place TopCentre(float width, float height) => Pinned(.5f, 1, width, height);
    public static Place TopRight(float width, float height) => Pinned(1, 1, width, height);
    public static Place Left(float width, float height) => Pinned(0, .5f, width, height);
    public static Place Centre(float width, float height) => Pinned(.5f, .5f, width, height);
    public static Place Right(float width, float height) => Pinned(1, .5f, width, height);
    public static Place BottomLeft(float width, float height) => Pinned(0, 0, width, height);
    public static Place BottomCentre(float width, float height) => Pinned(.5f, 0, width, height);
    public static Place BottomRight(float width, float height) => Pinned(1, 0, width, height);

    /// <summary>A strip as wide as the parent, along its top.</summary>
    public static Place Top(float height) => new(Vector2.UnitY, Vector2.One, new(.5f, 1), default, new(0, height));

    /// <summary>A strip as wide as the parent, along its bottom.</summary>
    public static Place Bottom(float height) => new(Vector2.Zero, Vector2.UnitX, new(.5f, 0), default, new(0, height));

    /// <summary>The whole parent less a margin.</summary>
    public static Place Within(Edges margin) => new(Vector2.Zero, Vector2.One, new(.5f), (margin.Min - margin.Max) / 2, -margin.Total);

    /// <summary>The part of the parent between two corners, given as shares of it.</summary>
    public static Place Between(float left, float bottom, float right, float top) =>
        new(new(left, bottom), new(right, top), new(.5f), default, default);

    /// <summary>An item of a row, column or grid, which decides where it goes.</summary>
    public static Place Item(float width, float height) => Centre(width, height);

    /// <summary>Moves the rectangle away from the sides that it is pinned to, or right and up on an axis where it is centred.</summary>
    public Place Inset(float x, float y) => Moved(AnchorMin.X == 1 ? -x : x, AnchorMin.Y == 1 ? -y : y);

    public Place Moved(float right, float up) => this with { Position = Position + new Vector2(right, up) };
    public Place Pivoted(float x, float y) => this with { Pivot = new Vector2(x, y) };
    public Place Flexible(float share = 1) => this with { Flex = share };
    public Place OutsideLayout() => this with { IgnoresLayout = true };

    static Place Pinned(float x, float y, float width, float height) => new(new(x, y), new(x, y), new(x, y), default, new(width, height));
}
