using System.Numerics;
using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>A map's obstacles, in the view's units. The scenery is built from them, so that players see what blocks their way.</summary>
sealed class StageLayout
{
    /// <summary>`Length` is along x before the wall is rotated by `Yaw` degrees. An outer wall encloses the arena.</summary>
    public readonly record struct Wall(Vector2 At, float Length, float Thickness, float Yaw, bool Outer = false);

    public readonly record struct Post(Vector2 At, float Radius);

    /// <summary>The studs in the floor that lead from a switch to its door.</summary>
    public sealed record Wire(Vector2 Switch, Vector2[] Studs);

    public StageLayout(Map map)
    {
        var gates = map.NavMesh.Regions.SelectMany(region => region.Gates).ToHashSet();
        var lasting = map.StaticColliders.Where(collider => !gates.Contains(collider.Name))
            .ToLookup(collider => (collider.Shape.IsBox, IsSunken: collider.Layer == LayerConstants.STATICS_ALLOW_ATTACKS));

        Wall[] walls = [.. lasting[(IsBox: true, IsSunken: false)].Select(WallOf)];
        if (walls.Length == 0) throw new ArgumentException($"The map '{map.Path}' has no walls to build a stage in.", nameof(map));

        Low = walls.Select(wall => wall.At).Aggregate(Vector2.Min);
        High = walls.Select(wall => wall.At).Aggregate(Vector2.Max);
        Walls = [.. walls.Select(wall => wall with { Outer = Outside(wall.At) > -0.01f })];
        Posts = [.. lasting[(IsBox: false, IsSunken: false)].Select(PostOf)];
        Troughs = [.. lasting[(IsBox: true, IsSunken: true)].Select(WallOf)];
        Pools = [.. lasting[(IsBox: false, IsSunken: true)].Select(PostOf)];
        Gates = [.. map.StaticColliders.Where(collider => gates.Contains(collider.Name)).Select(WallOf)];
        Wires = [.. WiresOf(map).Select(ends => new Wire(ends.Switch, [.. StudsOf(ends.Switch, ends.Door)]))];
    }

    public Vector2 Low { get; }
    public Vector2 High { get; }
    public Vector2 Middle => (Low + High) / 2;

    public Wall[] Walls { get; }
    public Post[] Posts { get; }

    /// <summary>Rectangular obstacles that stop heroes but not shots. Like `Pools`, the round ones, they must not rise high.</summary>
    public Wall[] Troughs { get; }
    public Post[] Pools { get; }

    /// <summary>Doors and sinking walls. They have their own views; the scenery only marks their places in the floor.</summary>
    public Wall[] Gates { get; }

    public Wire[] Wires { get; }

    /// <summary>Returns how far a place is outside the centre lines of the outer walls; negative within them.</summary>
    public float Outside(Vector2 place)
    {
        var beyond = Vector2.Max(Low - place, place - High);
        return MathF.Max(beyond.X, beyond.Y);
    }

    public static Wall WallOf(StaticCollider box)
    {
        var size = box.Shape.Extents.ToVector2() * 2;
        float yaw = box.Rotation.ToYaw();
        return size.X >= size.Y ? new Wall(PlaceOf(box), size.X, size.Y, yaw) : new Wall(PlaceOf(box), size.Y, size.X, yaw + 90);
    }

    static Post PostOf(StaticCollider circle) => new(PlaceOf(circle), circle.Shape.Radius.ToFloat());

    static Vector2 PlaceOf(StaticCollider collider) =>
        (collider.Position + FPVector2.Rotate(collider.Shape.Offset, collider.Rotation)).ToVector2();

    static IEnumerable<(Vector2 Switch, Vector2 Door)> WiresOf(Map map) =>
        from entity in map.Entities
        let door = (int?)entity.Components.SelectToken("DoorSwitch.DoorCollider")
        let place = entity.Components.SelectToken("Transform2D.Position")
        where door is not null && place is not null
        from collider in map.StaticColliders
        where collider.Name == (string?)map.Entities[door!.Value - 1].Components.SelectToken("DoorCollider.gameobjectName")
        select (new Vector2((float)place[0]!, (float)place[1]!), PlaceOf(collider));

    /// <summary>Returns the studs' places, on a curve that reaches the door from the front and so avoids the walls beside it.</summary>
    IEnumerable<Vector2> StudsOf(Vector2 from, Vector2 to)
    {
        var ahead = Vector2.Normalize(Middle - to);
        var (swing, porch) = (from + ahead * (Vector2.Dot(to - from, ahead) + 2.2f), to + ahead * 2.2f);
        var last = from;
        for (float t = 0; t < 0.95f; t += 0.005f)
        {
            float s = 1 - t;
            var at = from * (s * s * s) + swing * (3 * s * s * t) + porch * (3 * s * t * t) + to * (t * t * t);
            if (Vector2.Distance(at, last) >= 0.5f) yield return last = at;
        }
    }
}
