namespace Gorvash.Sim;

/// Named static colliders of the map by name, for doors.
[FrameData(709)]
public partial struct CollidersManager : ISingleton
{
    /// Static collider index by collider name.
    [AllocatedOnAdd] public FrameDictionary<QStringUtf8_27, int> colliderReferences;
    /// Only colliders whose names contain it are registered.
    public QStringUtf8_27 nameFilter;
}
