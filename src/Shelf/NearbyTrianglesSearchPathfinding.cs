using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Shelf;

/// <summary>Sends a bot that stands on the mesh, or right beside it, to the mesh's first triangle.</summary>
public static class NearbyTrianglesSearchPathfinding
{
    /// <summary>Always the first triangle, because the costs of triangles aren't compared.</summary>
    const int CheapestTriangle = 0;

    static readonly FP SearchRadius = FP.Half;

    public static BTStatus SetNewTarget(Frame frame, EntityRef bot, FPVector2 source)
    {
        if (frame.NavMesh is not { } mesh || mesh.FindClosestTriangle(source, frame.NavMeshRegions, out var closest) < 0
            || FPVector2.Distance(source, closest) > SearchRadius)
            return BotPathfindingHelpers.Fail("#Bots# Could not find point closest triangle in nav mesh");

        return mesh.TryFindRandomPointOnTriangle(CheapestTriangle, ref frame.RNG, out var point)
            ? BotPathfindingHelpers.GoTo(frame, bot, point)
            : BotPathfindingHelpers.Fail($"#Bots# Could not find random point in triangle index {CheapestTriangle}");
    }
}
