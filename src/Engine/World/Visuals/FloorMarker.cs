using System.Numerics;

namespace Gorvash.Engine.World;

public enum MarkerShape
{
    Circle,

    /// <summary>A slice of the circle, `Angle` wide, around the node's +z.</summary>
    Sector,

    /// <summary>`Width` wide, from the node along its +z.</summary>
    Rectangle,
}

/// <summary>A mark on the floor below its node, under everything that stands. It turns and grows with the node.</summary>
public sealed class FloorMarker : Visual
{
    public MarkerShape Shape { get; set; }

    /// <summary>How far it reaches: the radius, or a rectangle's length.</summary>
    public float Radius { get; set; } = 1;

    /// <summary>Nothing is drawn nearer to the node than this.</summary>
    public float InnerMask { get; set; }

    public float Angle { get; set; } = 60;
    public float Width { get; set; } = 1;

    /// <summary>The colour at its far end; towards the node it fades to `InnerStrength` of that.</summary>
    public Colour Fill { get; set; }
    public float InnerStrength { get; set; } = 0.25f;

    public Colour Edge { get; set; }
    public float EdgeWidth { get; set; } = 0.08f;

    public override void Draw(Sketch sketch)
    {
        Vector3 at = Node.Position with { Y = 0 }, ahead = Node.Forward;
        float size = Size, inner = InnerMask * size, outer = Radius * size, yaw = MathF.Atan2(ahead.X, ahead.Z);
        if (outer <= inner || !sketch.Lens.Sees(at, new Vector3(outer + Width, 0, outer + Width))) return;

        var marks = sketch.Marks;
        var faint = Fill.WithAlpha(Fill.A * InnerStrength);
        if (Shape == MarkerShape.Rectangle)
        {
            Vector3 near = at + Way(yaw) * inner, far = at + Way(yaw) * outer, side = Way(yaw + MathF.PI / 2) * (Width * size / 2);
            marks.AddBand(Band.Flat, new(near - side, near + side, faint), new(far - side, far + side, Fill));
            Line(near - side, far - side, 0.2f);
            Line(near + side, far + side, 0.2f);
            Line(far - side, far + side, 1);
            return;
        }

        float half = Shape == MarkerShape.Circle ? MathF.PI : MathF.Min(Angle * Sums.Degree / 2, MathF.PI);
        int steps = Math.Clamp((int)(half * (10 + outer * 4)), 2, 96);
        var to = Way(yaw - half);
        for (int i = 1; i <= steps; i++)
        {
            var from = to;
            to = Way(yaw - half + 2 * half * i / steps);
            if (Fill.A > 0)
                marks.AddBand(Band.Flat, new(at + from * inner, at + to * inner, faint), new(at + from * outer, at + to * outer, Fill));
            if (Edge.A > 0) marks.AddBand(Band.Sharp, Rim(from), Rim(to));
        }
        if (half >= MathF.PI) return;
        Line(at + Way(yaw - half) * inner, at + Way(yaw - half) * outer, 0.2f);
        Line(at + Way(yaw + half) * inner, at + Way(yaw + half) * outer, 0.2f);

        Rung Rim(Vector3 way) => new(at + way * (outer - EdgeWidth * 0.8f), at + way * (outer + EdgeWidth * 0.2f), Edge);

        void Line(Vector3 from, Vector3 to, float startStrength)
        {
            if (Edge.A <= 0 || from == to) return;
            var side = Vector3.Normalize(Vector3.Cross(to - from, Vector3.UnitY)) * (EdgeWidth * 0.35f);
            marks.AddBand(Band.Sharp, new(from - side, from + side, Edge.WithAlpha(Edge.A * startStrength)),
                new(to - side, to + side, Edge));
        }
    }

    static Vector3 Way(float yaw) => new(MathF.Sin(yaw), 0, MathF.Cos(yaw));
}
