namespace Gorvash.Lockstep;

/// <summary>
/// Names an entity. Indices are used again, each time with a higher version, so a reference to a destroyed
/// entity never comes to name another.
/// </summary>
public readonly record struct EntityRef(int Index, int Version) : ISingleValue
{
    public static EntityRef None => default;

    /// <summary>Not the empty reference. Whether the entity still exists, only the frame knows.</summary>
    public bool IsValid => Version != 0;

    public override int GetHashCode() => unchecked(Index * 59209 + Version);
    public override string ToString() => IsValid ? $"E{Index}.{Version}" : "E.None";
}

public static class EntityRefExtensions
{
    public static void Serialize(this BitStream stream, ref EntityRef value)
    {
        var (index, version) = value;
        stream.Serialize(ref index);
        stream.Serialize(ref version);
        value = new EntityRef(index, version);
    }
}
