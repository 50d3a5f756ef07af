using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The room that a foe takes in the picture, upright round its node. A hero behind it may be hidden.</summary>
sealed class Bulk(float radius, float height) : Component
{
    /// <summary>Toys are round, so the far side of their heads hides a little less than that of a post would.</summary>
    const float Roundness = .6f;

    public bool Hides(Vector3 place, in Lens lens)
    {
        var way = place - Node.Position;
        var ahead = Vector3.Normalize(lens.Forward with { Y = 0 });
        var top = Vector3.UnitY * height + ahead * (radius * Roundness);
        return Vector3.Dot(way, ahead) > 0 && MathF.Abs(Vector3.Dot(way, lens.Right)) < radius && Vector3.Dot(way - top, lens.Up) < 0;
    }
}
