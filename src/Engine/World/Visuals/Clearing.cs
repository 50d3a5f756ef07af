using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Keeps a face in sight however many effects play on it: particles that would cover the ball round its node pass behind it.</summary>
public sealed class Clearing(float radius) : Component
{
    /// <summary>Every particle asks, so the ball is looked up once for a picture.</summary>
    internal Ball Now => new(Node.Position, radius);

    internal readonly record struct Ball(Vector3 Middle, float Radius)
    {
        /// <summary>In radii. What is farther in front than this plainly belongs to something else.</summary>
        const float Reach = 4;

        /// <summary>The lift that a particle gets here, given the one that it asks for.</summary>
        public float Lift(Vector3 eye, Vector3 toParticle, float distance, float wanted)
        {
            var toMiddle = Middle - eye;
            float along = Vector3.Dot(toMiddle, toParticle) / distance;
            var covers = toMiddle.LengthSquared() - along * along < Radius * Radius && along - distance < Reach * Radius;
            return covers ? MathF.Min(wanted, distance - along - Radius) : wanted;
        }
    }
}
