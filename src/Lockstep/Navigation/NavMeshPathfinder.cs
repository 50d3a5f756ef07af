using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// How a walker follows its paths.
public sealed class NavMeshAgentConfig : Asset
{
    internal static readonly NavMeshAgentConfig Default = new();

    /// Ticks until a path is searched anew, since the walker may have been pushed and its target may have moved.
    public int RepathTicks = 20;

    /// So near to a waypoint it counts as there.
    public FP StoppingDistance = FP.Ratio(1, 5);
}

public enum NavigationStep { Idle, Walking, WaypointReached, TargetReached, SearchFailed }

/// A walker's target and the next corners of its way there. Call its operations on the component in the frame.
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct NavMeshPathfinder : IComponent, IOnAdded
{
    /// The rest of a longer path is found when these are behind it.
    const int MaxWaypoints = 4;

    /// A target that moves farther at once is a new one.
    const int TargetJump = 1;

    public AssetRef<NavMeshAgentConfig> Config;

    /// The regions it may walk in; at first, those that were active when it was added.
    public ulong RegionMask;

    FPVector2 _target;
    InlineArray4<FPVector2> _waypoints;
    int _searchedAt;
    byte _count, _next;
    bool _isActive, _isPartial;

    public readonly FPVector2 Target => _target;

    /// It has a target that it has not reached yet.
    public readonly bool IsActive => _isActive;

    /// The point that it is walking to, or has reached last.
    public readonly FPVector2 Waypoint => _waypoints[Math.Min(_next, Math.Max(_count - 1, 0))];

    void IOnAdded.OnAdded(Frame frame, EntityRef entity) => RegionMask = frame.NavMeshRegions;

    /// Cheap enough for every tick. A target that can't be reached is approached as far as it goes.
    public void SetTarget(FPVector2 target)
    {
        if (!_isActive || FPVector2.DistanceSquared(target, _target) > TargetJump * TargetJump) _count = 0;
        _target = target;
        _isActive = true;
    }

    public void Stop() => _isActive = false;

    /// The corners that it has count as just found.
    public void PutOffSearch(Frame frame) => _searchedAt = frame.Number;

    /// Keeps the target, and finds the way to it again.
    public void SetRegionMask(ulong regions)
    {
        RegionMask = regions;
        _count = 0;
    }

    /// Once a tick: searches when it is time, and says what the walker should do now. `stride` is how far it gets in a tick.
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

        // A broad walker can't get to a corner that lies close to a wall, and needn't once it sees the next.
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
