namespace Gorvash.Lockstep;

/// <summary>
/// Marks a partial struct that lives in a frame. The generator packs it without padding, hashes its fields by name starting from
/// the seed, and writes `FreeCollections`, which a component calls when it is removed.
/// </summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class FrameDataAttribute(int hashSeed) : Attribute
{
    public int HashSeed { get; } = hashSeed;
}

/// <summary>The collection in this field exists from the moment its component is added.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AllocatedOnAddAttribute : Attribute;
