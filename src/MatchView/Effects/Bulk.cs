using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;

namespace Gorvash.MatchView;

/// <summary>The upright space that a foe takes up around its node. Used to find out whether it hides a hero behind it.</summary>
sealed class Bulk(float radius, float height) : Component
{
    /// <summary>Share of the radius that counts at the top. Toys have round heads, which hide less than a cylinder would.</summary>
    const float Roundness = .6f;

    public bool Hides(Vector3 place, in Lens lens)
    {
        var way = place - Node.Position;
        var ahead = Vector3.Normalize(lens.Forward with { Y = 0 });
        var top = Vector3.UnitY * height + ahead * (radius * Roundness);
        return Vector3.Dot(way, ahead) > 0 && MathF.Abs(Vector3.Dot(way, lens.Right)) < radius && Vector3.Dot(way - top, lens.Up) < 0;
    }
}
