namespace Gorvash.Lockstep;

/// <summary>
/// A reference to an entity. Indices are reused, each time with a higher version, so a reference to a destroyed
/// entity never refers to another one.
/// </summary>
public readonly record struct EntityRef(int Index, int Version) : ISingleValue
{
    public static EntityRef None => default;

    /// <summary>False for the empty reference `None`. Use `Frame.Exists` to find out whether the entity still exists.</summary>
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
