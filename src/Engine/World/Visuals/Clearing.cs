using System.Numerics;

namespace Gorvash.Engine.World;

/// Keeps a face in sight however many effects play on it: particles that would cover the ball round its node pass behind it.
public sealed class Clearing(float radius) : Component
{
    /// In radii. What is farther in front than this plainly belongs to something else.
    const float Reach = 4;

    /// The lift that a particle at the place gets here, given the one that it asks for.
    internal float Lift(Vector3 eye, Vector3 at, float wanted)
    {
        var (toParticle, toMiddle) = (at - eye, Node.Position - eye);
        float distance = toParticle.Length(), along = Vector3.Dot(toMiddle, toParticle) / distance;
        var covers = toMiddle.LengthSquared() - along * along < radius * radius && along - distance < Reach * radius;
        return covers ? MathF.Min(wanted, distance - along - radius) : wanted;
    }
}
