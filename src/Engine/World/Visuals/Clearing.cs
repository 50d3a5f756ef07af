using System.Numerics;

namespace Gorvash.Engine.World;

/// <summary>Keeps a face visible while effects play on it. Particles that would cover the ball around its node go behind it.</summary>
public sealed class Clearing(float radius) : Component
{
    /// <summary>The ball at its current place. The sketch reads it once for each picture, since every particle needs it.</summary>
    internal Ball Now => new(Node.Position, radius);

    internal readonly record struct Ball(Vector3 Middle, float Radius)
    {
        /// <summary>
        /// In multiples of the radius. A particle that is farther in front of the ball belongs to something else, and stays where it is.
        /// </summary>
        const float Reach = 4;

        /// <summary>Returns how far a particle is drawn towards the camera: `wanted`, or less if it would cover the ball.</summary>
        public float Lift(Vector3 eye, Vector3 toParticle, float distance, float wanted)
        {
            var toMiddle = Middle - eye;
            float along = Vector3.Dot(toMiddle, toParticle) / distance;
            var covers = toMiddle.LengthSquared() - along * along < Radius * Radius && along - distance < Reach * Radius;
            return covers ? MathF.Min(wanted, distance - along - Radius) : wanted;
        }
    }
}
