using System.Numerics;
using Gorvash.Lockstep;

namespace Gorvash.MatchView;

/// What blocks the way in a map, in the numbers of the view. The scenery is built on this, so what blocks is what one sees.
sealed record StageLayout(StageLayout.Wall[] Walls, StageLayout.Post[] Posts, Vector2 Low, Vector2 High)
{
    /// Its length lies along x before it is turned by `Yaw` degrees. An outer one closes the arena.
    public readonly record struct Wall(Vector2 At, float Length, float Thickness, float Yaw, bool Outer = false);

    public readonly record struct Post(Vector2 At, float Radius);

    public Vector2 Middle => (Low + High) / 2;

    public static StageLayout Of(Map map)
    {
        Wall[] walls = [.. map.StaticColliders.Where(collider => collider.Shape.IsBox && !collider.Name.StartsWith("gate_")).Select(WallOf)];
        Post[] posts = [.. map.StaticColliders.Where(collider => !collider.Shape.IsBox)
            .Select(c => new Post(PlaceOf(c), Plain(c.Shape.Radius)))];
        if (walls.Length == 0) throw new ArgumentException($"The map '{map.Path}' has no walls to build a stage in.", nameof(map));

        Vector2 low = walls.Select(wall => wall.At).Aggregate(Vector2.Min), high = walls.Select(wall => wall.At).Aggregate(Vector2.Max);
        var layout = new StageLayout(walls, posts, low, high);
        return layout with { Walls = [.. walls.Select(wall => wall with { Outer = layout.Outside(wall.At) > -0.01f })] };
    }

    /// How far a place lies beyond the middle of the outer walls; negative within them.
    public float Outside(Vector2 place)
    {
        var beyond = Vector2.Max(Low - place, place - High);
        return MathF.Max(beyond.X, beyond.Y);
    }

    public static Wall WallOf(StaticCollider box)
    {
        var size = Plain(box.Shape.Extents) * 2;
        float yaw = -float.RadiansToDegrees(Plain(box.Rotation));
        return size.X >= size.Y ? new Wall(PlaceOf(box), size.X, size.Y, yaw) : new Wall(PlaceOf(box), size.Y, size.X, yaw + 90);
    }

    static Vector2 PlaceOf(StaticCollider collider) =>
        Plain(collider.Position + FPVector2.Rotate(collider.Shape.Offset, collider.Rotation));

    static float Plain(FP number) => number.Raw / 65536f;

    static Vector2 Plain(FPVector2 vector) => new(Plain(vector.X), Plain(vector.Y));
}
