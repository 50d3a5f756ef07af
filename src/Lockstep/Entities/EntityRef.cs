namespace Gorvash.Lockstep;

/// Names an entity. Indices are used again, each time with a higher version, so a reference to a destroyed
/// entity never comes to name another.
public readonly record struct EntityRef(int Index, int Version)
{
    public static EntityRef None => default;

    /// Not the empty reference. Whether the entity still exists, only the frame knows.
    public bool IsValid => Version != 0;

    public override int GetHashCode() => unchecked(Index * 59209 + Version);
    public override string ToString() => IsValid ? $"E{Index}.{Version}" : "E.None";
}
