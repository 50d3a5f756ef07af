using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>How a walker follows its paths.</summary>
public sealed class NavMeshAgentConfig : Asset
{
    internal static readonly NavMeshAgentConfig Default = new();

    /// <summary>Ticks until a path is searched anew, since the walker may have been pushed and its target may have moved.</summary>
    public int RepathTicks = 20;

    /// <summary>So near to a waypoint it counts as there.</summary>
    public FP StoppingDistance = FP.Ratio(1, 5);
}

public enum NavigationStep { Idle, Walking, WaypointReached, TargetReached, SearchFailed }

/// <summary>A walker's target and the next corners of its way there. Call its operations on the component in the frame.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
public struct NavMeshPathfinder : IComponent, IOnAdded
{
    /// <summary>The rest of a longer path is found when these are behind it.</summary>
    const int MaxWaypoints = 4;

    /// <summary>A target that moves farther at once is a new one.</summary>
    const int TargetJump = 1;

    public AssetRef<NavMeshAgentConfig> Config;

    /// <summary>The regions it may walk in; at first, those that were active when it was added.</summary>
    public ulong RegionMask;

    FPVector2 _target;
    InlineArray4<FPVector2> _waypoints;
    int _searchedAt;
    byte _count, _next;
    bool _isActive, _isPartial;

    public readonly FPVector2 Target => _target;

    /// <summary>It has a target that it has not reached yet.</summary>
    public readonly bool IsActive => _isActive;

    /// <summary>The point that it is walking to, or has reached last.</summary>
    public readonly FPVector2 Waypoint => _waypoints[Math.Min(_next, Math.Max(_count - 1, 0))];

    void IOnAdded.OnAdded(Frame frame, EntityRef entity) => RegionMask = frame.NavMeshRegions;

    /// <summary>Cheap enough for every tick. A target that can't be reached is approached as far as it goes.</summary>
    public void SetTarget(FPVector2 target)
    {
        if (!_isActive || FPVector2.DistanceSquared(target, _target) > TargetJump * TargetJump) _count = 0;
        _target = target;
        _isActive = true;
    }

    public void Stop() => _isActive = false;

    /// <summary>The corners that it has count as just found.</summary>
    public void PutOffSearch(Frame frame) => _searchedAt = frame.Number;

    /// <summary>Keeps the target, and finds the way to it again.</summary>
    public void SetRegionMask(ulong regions)
    {
        RegionMask = regions;
        _count = 0;
    }

    /// <summary>Once a tick: searches when it is time, and says what the walker should do now. `stride` is how far it gets in a tick.</summary>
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
