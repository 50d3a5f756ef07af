using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Draws shapes that look cut from paper, each with its top pointing in a given direction.</summary>
static class Paper
{
    /// <summary>Returns a horizontal unit vector. `turn` is clockwise from +z, in radians.</summary>
    public static Vector3 Way(float turn) => new(MathF.Sin(turn), 0, MathF.Cos(turn));

    /// <summary>Returns the size of a shape that pops up: 0 before `from`, 1 after `from + seconds`, and briefly more than 1.</summary>
    public static float Popped(float age, float from, float seconds) => Ease.OutBack.At(Math.Clamp((age - from) / seconds, 0, 1));

    extension(Sketch sketch)
    {
        /// <summary>Draws a shape in the air. It faces the camera, so that all of it is seen.</summary>
        public void Point(Motif motif, Vector3 at, Vector3 way, float radius, Colour colour, float lift = 0, float longer = 1)
        {
            var turn = MathF.Atan2(Vector3.Dot(way, sketch.Lens.Right), Vector3.Dot(way, sketch.Lens.Up));
            sketch.AddFacing(motif, at, radius, colour, solid: 1, turn, lift, longer);
        }

        /// <summary>Draws a shape flat on the floor, under everything that stands there.</summary>
        public void Lay(Motif motif, Vector3 at, Vector3 way, float radius, Colour colour, float longer = 1)
        {
            var ahead = Vector3.Normalize(way) * radius;
            sketch.Marks.Add(motif, at with { Y = 0 }, new Vector3(ahead.Z, 0, -ahead.X), ahead * longer, colour);
        }
    }
}

/// <summary>A shape cut from paper that points the way its node faces.</summary>
sealed class Cutout(Motif motif, float radius, Colour colour) : Visual
{
    /// <summary>Distance from the node back to the centre of the shape, so that the tip of the shape is at the node.</summary>
    public float Behind { get; init; }

    /// <summary>Share of its size by which the shape stretches and shrinks, as flames and drops do.</summary>
    public float Flutter { get; init; }

    /// <summary>A second shape on top of the first. Its `Behind` is the distance from the node back to its centre.</summary>
    public (Motif Motif, float Radius, Colour Colour, float Behind)? Inlay { get; init; }

    public override void Draw(Sketch sketch)
    {
        var stretch = 1 + Flutter * MathF.Sin(sketch.Time * 38);
        sketch.Point(motif, PlaceOf(Behind), Node.Forward, radius * Size / stretch, colour, longer: stretch * stretch);
        if (Inlay is { } inlay) sketch.Point(inlay.Motif, PlaceOf(inlay.Behind), Node.Forward, inlay.Radius * Size, inlay.Colour);

        Vector3 PlaceOf(float behind) => Node.Position - Node.Forward * (behind * Size);
    }
}

/// <summary>An effect that code draws in each picture, where particles would be too disorderly. Restarts whenever it is enabled.</summary>
abstract class Figure : Visual
{
    /// <summary>Seconds since the figure was enabled.</summary>
    protected float Age { get; private set; }

    /// <summary>The size of the parts that don't grow with the figure: 1, and less only while an area shrinks away.</summary>
    protected float PartSize => MathF.Min(1, Size / 2);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Age = 0;
    }

    protected override void OnLateUpdate() => Age += Clock.Delta;
}
