/*
 * Makes `NavMeshNavigationSystem` copy the frame's current regions into every pathfinder.
 */
namespace Gorvash.Sim;

public interface ISignalOnNavMeshRegionChanged : ISignal
{
    void OnNavMeshRegionChanged(Frame frame);
}
