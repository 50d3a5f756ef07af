using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>Puts shapes cut from paper into a picture, each with its top towards a given way.</summary>
static class Paper
{
    /// <summary>A level way of length 1; the turn is clockwise from +z, in radians.</summary>
    public static Vector3 Way(float turn) => new(MathF.Sin(turn), 0, MathF.Cos(turn));

    /// <summary>0 before `from`, 1 after `from + seconds`, and a little more than 1 on the way.</summary>
    public static float Popped(float age, float from, float seconds) => Ease.OutBack.At(Math.Clamp((age - from) / seconds, 0, 1));

    extension(Sketch sketch)
    {
        /// <summary>In the air, and always whole: it looks at the camera.</summary>
        public void Point(Motif motif, Vector3 at, Vector3 way, float radius, Colour colour, float lift = 0, float longer = 1)
        {
            var turn = MathF.Atan2(Vector3.Dot(way, sketch.Lens.Right), Vector3.Dot(way, sketch.Lens.Up));
            sketch.AddFacing(motif, at, radius, colour, solid: 1, turn, lift, longer);
        }

        /// <summary>On the floor, under everything that stands.</summary>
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
    /// <summary>How far its middle lies behind the node, so that its head is where the node is.</summary>
    public float Behind { get; init; }

    /// <summary>By what share it stretches and shrinks, as flames and drops do.</summary>
    public float Flutter { get; init; }

    /// <summary>A second piece that is stuck on the first, with its middle so far behind the node.</summary>
    public (Motif Motif, float Radius, Colour Colour, float Behind)? Inlay { get; init; }

    public override void Draw(Sketch sketch)
    {
        var stretch = 1 + Flutter * MathF.Sin(sketch.Time * 38);
        sketch.Point(motif, PlaceOf(Behind), Node.Forward, radius * Size / stretch, colour, longer: stretch * stretch);
        if (Inlay is { } inlay) sketch.Point(inlay.Motif, PlaceOf(inlay.Behind), Node.Forward, inlay.Radius * Size, inlay.Colour);

        Vector3 PlaceOf(float behind) => Node.Position - Node.Forward * (behind * Size);
    }
}

/// <summary>A look that is drawn by hand, picture by picture, where particles would be too disorderly. It starts anew whenever it is enabled.</summary>
abstract class Figure : Visual
{
    /// <summary>In seconds.</summary>
    protected float Age { get; private set; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Age = 0;
    }

    protected override void OnLateUpdate() => Age += Clock.Delta;
}
