using System.Numerics;

namespace Gorvash.Engine.World;

static class Sun
{
    /// Where the light comes from: the upper left, a little in front.
    public static readonly Vector3 Direction = Vector3.Normalize(new Vector3(-0.50f, 1, -0.38f));

    /// How far shade leans in x and z, per unit of height. Flatter than the sun, since long shade looks better.
    public static readonly Vector2 Fall = new(0.72f, -0.16f);
}
