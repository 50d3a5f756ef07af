using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>How a walker follows its paths.</summary>
public sealed class NavMeshAgentConfig : Asset
{
    internal static readonly NavMeshAgentConfig Default = new();

    /// <summary>Ticks until a path is searched anew, since the walker may have been pushed and its target may have moved.</summary>
    public int RepathTicks = 20;

    /// <summary>The distance from a waypoint at which it counts as reached.</summary>
    public FP StoppingDistance = FP.Ratio(1, 5);
}

public enum NavigationStep { Idle, Walking, WaypointReached, TargetReached, SearchFailed }

/// <summary>
/// A walker's target and the next waypoints on its path. Call the methods on the component in the frame, not on a copy of it.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct NavMeshPathfinder : IComponent, IOnAdded
{
    /// <summary>How many waypoints are stored. The rest of a longer path is searched when these have been reached.</summary>
    const int MaxWaypoints = 4;

    /// <summary>If the target moves farther than this in one `SetTarget`, the path is searched again at once.</summary>
    const int TargetJump = 1;

    public AssetRef<NavMeshAgentConfig> Config;

    /// <summary>
    /// A mask of the regions in which the walker may walk. At first these are the ones that were active when it was added.
    /// </summary>
    public ulong RegionMask;

    FPVector2 _target;
    InlineArray4<FPVector2> _waypoints;
    int _searchedAt;
    byte _count, _next;
    bool _isActive, _isPartial;

    public readonly FPVector2 Target => _target;

    /// <summary>Whether the walker has a target that it has not reached yet.</summary>
    public readonly bool IsActive => _isActive;

    /// <summary>The waypoint to which the walker is going, or which it has reached last.</summary>
    public readonly FPVector2 Waypoint => _waypoints[Math.Min(_next, Math.Max(_count - 1, 0))];

    void IOnAdded.OnAdded(Frame frame, EntityRef entity) => RegionMask = frame.NavMeshRegions;

    /// <summary>
    /// Sets the target. This is cheap enough for every tick. If the target can't be reached, the
    /// walker goes as near to it as it can.
    /// </summary>
    public void SetTarget(FPVector2 target)
    {
        if (!_isActive || FPVector2.DistanceSquared(target, _target) > TargetJump * TargetJump) _count = 0;
        _target = target;
        _isActive = true;
    }

    public void Stop() => _isActive = false;

    /// <summary>Postpones the next search, as if the current waypoints had just been found.</summary>
    public void PutOffSearch(Frame frame) => _searchedAt = frame.Number;

    /// <summary>Changes the regions in which the walker may walk. It keeps its target, but the path is searched again.</summary>
    public void SetRegionMask(ulong regions)
    {
        RegionMask = regions;
        _count = 0;
    }

    /// <summary>
    /// Searches the path when that is due, and returns what the walker should do now. Call this once per tick. `stride` is the
    /// distance that the walker covers in a tick.
    /// </summary>
    public NavigationStep Follow(Frame frame, FPVector2 position, FP stride, out FPVector2 direction)
    {
        direction = default;
        if (!_isActive) return NavigationStep.Idle;

        var config = frame.Find(Config) ?? NavMeshAgentConfig.Default;
        if ((_next >= _count || frame.Number - _searchedAt >= config.RepathTicks) && !Search(frame, position))
        {
            Stop();
            return NavigationStep.SearchFailed;
        }

        // A wide walker can't reach a waypoint close to a wall. It can leave it out once the way to the next one is clear.
        if (_next + 1 < _count && frame.NavMesh!.IsClear(position, _waypoints[_next + 1], RegionMask)) _next++;

        var way = _waypoints[_next] - position;
        var distance = way.Magnitude;
        if (distance > FPMath.Max(config.StoppingDistance, stride))
        {
            direction = way / distance;
            return NavigationStep.Walking;
        }

        if (++_next < _count || _isPartial) return NavigationStep.WaypointReached;

        Stop();
        return NavigationStep.TargetReached;
    }

    bool Search(Frame frame, FPVector2 position)
    {
        var corners = PathSearch.Of(frame) is { } search ? search.Find(position, _target, RegionMask) : [];
        _searchedAt = frame.Number;
        _next = 0;
        _count = (byte)Math.Min(corners.Length, MaxWaypoints);
        _isPartial = corners.Length > _count;
        corners[.._count].CopyTo(_waypoints);
        return _count > 0;
    }
}
