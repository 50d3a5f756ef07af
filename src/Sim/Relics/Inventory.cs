namespace Gorvash.Sim;

/// A hero's relic inventory.
[FrameData(823)]
public partial struct Inventory : IComponent
{
    /// Inventory level (capacity step).
    public ushort Level;
    /// Relic entities held.
    public FrameList<EntityRef> Relics;
    public AssetRef<InventoryData> InventoryData;

    public void Initialize(Frame frame) => frame.Ensure(ref Relics);

    public void Dispose(Frame frame) => FreeCollections(frame);

    public readonly ushort GetCapacity(Frame frame) => frame.Find(InventoryData)?.GetCapacityForLevel(Level) ?? 0;
}
