/*
 * Manages the relic list's storage and looks up capacity by level, 0 without data.
 */
namespace Gorvash.Sim;

public partial struct Inventory
{
    public void Initialize(Frame frame) => frame.Ensure(ref Relics);

    public void Dispose(Frame frame) => FreeCollections(frame);

    public readonly ushort GetCapacity(Frame frame) => frame.Find(InventoryData)?.GetCapacityForLevel(Level) ?? 0;
}
