using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// Puts shapes cut from paper into a picture, each with its top towards a given way.
static class Paper
{
    /// A level way of length 1; the turn is clockwise from +z, in radians.
    public static Vector3 Way(float turn) => new(MathF.Sin(turn), 0, MathF.Cos(turn));

    /// 0 before `from`, 1 after `from + seconds`, and a little more than 1 on the way.
    public static float Popped(float age, float from, float seconds) => Ease.OutBack.At(Math.Clamp((age - from) / seconds, 0, 1));

    extension(Sketch sketch)
    {
        /// In the air, and always whole: it looks at the camera.
        public void Point(Motif motif, Vector3 at, Vector3 way, float radius, Colour colour, float lift = 0, float longer = 1)
        {
            var turn = MathF.Atan2(Vector3.Dot(way, sketch.Lens.Right), Vector3.Dot(way, sketch.Lens.Up));
            sketch.AddFacing(motif, at, radius, colour, solid: 1, turn, lift, longer);
        }

        /// On the floor, under everything that stands.
        public void Lay(Motif motif, Vector3 at, Vector3 way, float radius, Colour colour, float longer = 1)
        {
            var ahead = Vector3.Normalize(way) * radius;
            sketch.Marks.Add(motif, at with { Y = 0 }, new Vector3(ahead.Z, 0, -ahead.X), ahead * longer, colour);
        }
    }
}
