using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client;

/// Lets its node be tapped in the world, as a ball around its position.
sealed class TapTarget(float radius) : Component
{
    /// How far along a ray the ball begins; none if the ray misses it. The direction has length 1.
    internal float? DistanceAlong(Vector3 origin, Vector3 direction)
    {
        var way = Node.Position - origin;
        var along = Vector3.Dot(way, direction);
        var depthSquared = radius * radius - (way.LengthSquared() - along * along);
        return along > 0 && depthSquared >= 0 ? along - MathF.Sqrt(depthSquared) : null;
    }
}
