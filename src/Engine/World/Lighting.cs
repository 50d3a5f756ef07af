using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>
/// The light in the world, each as strengths of red, green and blue:
/// `Key` from the sun or moon, `Sky` from above, and `Bounce` as reflected by the ground.
/// </summary>
public sealed record Lighting(Vector3 Key, Vector3 Sky, Vector3 Bounce)
{
    public static readonly Lighting Evening = new(new(1.02f, 0.88f, 0.66f), new(0.36f, 0.37f, 0.56f), new(0.32f, 0.22f, 0.22f));

    internal GlProgram SetOn(GlProgram program) =>
        program.Set("sun", Sun.Direction).Set("keyLight", Key).Set("skyLight", Sky).Set("bounceLight", Bounce);
}

static class Sun
{
    /// <summary>Where the light comes from: the upper left, a little in front.</summary>
    public static readonly Vector3 Direction = Vector3.Normalize(new Vector3(-0.50f, 1, -0.38f));

    /// <summary>How far shadows reach in x and z, per unit of height. Not derived from `Direction`: longer shadows look better.</summary>
    public static readonly Vector2 Fall = new(0.72f, -0.16f);
}
