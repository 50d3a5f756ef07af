namespace Gorvash.Sim;

/// Named static colliders of the map by name, for doors.
[FrameData(709)]
public partial struct CollidersManager : ISingleton
{
    /// Static collider index by collider name.
    [AllocatedOnAdd] public FrameDictionary<QStringUtf8_27, int> colliderReferences;
    /// Only colliders whose names contain it are registered.
    public QStringUtf8_27 nameFilter;

    /// Of two colliders with one name the first counts; the checker reports the second.
    public readonly void Initialize(Frame frame)
    {
        var references = frame.Resolve(colliderReferences);
        foreach (var (index, collider) in frame.Map.StaticColliders.Index())
        {
            if (collider.Name.Contains(nameFilter) && QStringUtf8_27.TryCreate(collider.Name, out var name))
                references.TryAdd(name, index);
        }
    }

    /// -1 for a name that is not registered.
    public readonly int GetColliderIndex(Frame frame, QStringUtf8_27 name) =>
        frame.Resolve(colliderReferences).TryGet(name, out var index) ? index.Value : -1;
}
