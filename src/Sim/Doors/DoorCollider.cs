namespace Gorvash.Sim;

/// A door: the static collider it switches and the nav-mesh region it toggles.
[FrameData(743)]
public partial struct DoorCollider : IComponent
{
    public EntityRef Self;
    /// Name of the static collider that the door switches.
    public QStringUtf8_27 gameobjectName;
    /// Name of the nav-mesh region that the door switches on and off.
    public QStringUtf8_27 regionName;

    /// Its collider's place among the map's; -1 if there is none, and then it never opens.
    public readonly int ColliderIndex(Frame frame) =>
        frame.TryGetSingleton<CollidersManager>(out var colliders) ? colliders.Value.GetColliderIndex(frame, gameobjectName) : -1;

    public readonly bool IsOpen(Frame frame) => ColliderIndex(frame) is >= 0 and var index && !frame.Physics.IsStaticEnabled(index);

    public readonly void Open(Frame frame)
    {
        if (TrySetOpen(frame, true, out var index)) frame.Events.DoorColliderOpened(Self, index);
    }

    public readonly void Close(Frame frame)
    {
        if (TrySetOpen(frame, false, out var index)) frame.Events.DoorColliderClosed(Self, index);
    }

    /// Leaves the collider as it is.
    public readonly void ForceCloseRegion(Frame frame) => ToggleNavMeshRegion(frame, isActive: false);

    readonly bool TrySetOpen(Frame frame, bool isOpen, out int index)
    {
        index = ColliderIndex(frame);
        if (index < 0) return false;

        frame.Physics.SetStaticEnabled(index, !isOpen);
        ToggleNavMeshRegion(frame, isOpen);
        return true;
    }

    readonly void ToggleNavMeshRegion(Frame frame, bool isActive)
    {
        frame.LogInfo($"#NavMesh# Toggling region {regionName}: {isActive}");
        var region = frame.Map.RegionMask(regionName.Span);
        if (region == 0) return;

        frame.NavMeshRegions = isActive ? frame.NavMeshRegions | region : frame.NavMeshRegions & ~region;
        frame.Signals.OnNavMeshRegionChanged();
    }
}
