namespace Gorvash.Sim;

/// How many relics a hero can hold at each level of its inventory.
[AssetKind(271)]
public sealed class InventoryData : Asset
{
    public ushort[] CapacityPerLevel = [];

    public int MaxLevel => CapacityPerLevel.Length - 1;

    public ushort MaxCapacity => GetCapacityForLevel(MaxLevel);

    public ushort GetCapacityForLevel(int level) => CapacityPerLevel.SafeGet(level);
}
