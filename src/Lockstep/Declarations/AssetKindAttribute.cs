namespace Gorvash.Lockstep;

/// Gives the references to an asset class their hash seed.
[AttributeUsage(AttributeTargets.Class)]
public sealed class AssetKindAttribute(int hashSeed) : Attribute
{
    public int HashSeed { get; } = hashSeed;
}
