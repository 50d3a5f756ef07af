namespace Gorvash.Lockstep;

/// <summary>
/// Marks a partial struct that is stored in a frame. The generator gives it a layout without padding, a hash of its fields in the
/// order of their names, starting from the seed, and `FreeCollections`, which runs when a component is removed.
/// </summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class FrameDataAttribute(int hashSeed) : Attribute
{
    public int HashSeed { get; } = hashSeed;
}

/// <summary>Allocates the collection in this field when its component is added.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AllocatedOnAddAttribute : Attribute;
