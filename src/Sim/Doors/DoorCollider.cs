namespace Gorvash.Sim;

/// <summary>A door: the static collider it switches and the nav-mesh region it toggles.</summary>
[FrameData(743)]
public partial struct DoorCollider : IComponent
{
    public EntityRef Self;
    /// <summary>Name of the static collider that the door switches.</summary>
    public QStringUtf8_27 gameobjectName;
    /// <summary>Name of the nav-mesh region that the door switches on and off.</summary>
    public QStringUtf8_27 regionName;

    /// <summary>Returns the index of the door's collider in the map, or -1 if there is none. Such a door never opens.</summary>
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

    /// <summary>Closes the door's nav-mesh region, but leaves its collider as it is.</summary>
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

/// <summary>Named static colliders of the map by name, for doors.</summary>
[FrameData(709)]
public partial struct CollidersManager : ISingleton
{
    /// <summary>Static collider index by collider name.</summary>
    [AllocatedOnAdd] public FrameDictionary<QStringUtf8_27, int> colliderReferences;
    /// <summary>Only colliders whose names contain this text are registered.</summary>
    public QStringUtf8_27 nameFilter;

    /// <summary>Registers the colliders by name. Of several with one name, only the first counts; `tools/CheckData` reports them.</summary>
    public readonly void Initialize(Frame frame)
    {
        var references = frame.Resolve(colliderReferences);
        foreach (var (index, collider) in frame.Map.StaticColliders.Index())
        {
            if (collider.Name.Contains(nameFilter) && QStringUtf8_27.TryCreate(collider.Name, out var name))
                references.TryAdd(name, index);
        }
    }

    /// <summary>Returns the index of a static collider, or -1 if the name isn't registered.</summary>
    public readonly int GetColliderIndex(Frame frame, QStringUtf8_27 name) =>
        frame.Resolve(colliderReferences).TryGet(name, out var index) ? index.Value : -1;
}

public interface ISignalOnNavMeshRegionChanged : ISignal
{
    void OnNavMeshRegionChanged(Frame frame);
}

[Event(48)]
public readonly partial record struct EventDoorColliderOpened(EntityRef doorCollider, int colliderIndex);

[Event(49)]
public readonly partial record struct EventDoorColliderClosed(EntityRef doorCollider, int colliderIndex);
