namespace Gorvash.Shell;

/// <summary>The slots of one inventory.</summary>
sealed class InventoryWidget : Component
{
    [Assigned] internal Node SlotsContainer = null!;

    readonly List<InventorySlotWidget> _slots = [];

    public Inventory Inventory { get; private set; } = null!;

    public IReadOnlyList<InventorySlotWidget> Slots => _slots;

    public void Show(Inventory inventory)
    {
        Inventory = inventory;
        RefreshSlots();
    }

    public void RefreshSlots()
    {
        while (_slots.Count > Inventory.Size)
        {
            _slots[^1].Node.Destroy();
            _slots.RemoveAt(_slots.Count - 1);
        }

        while (_slots.Count < Inventory.Size)
        {
            _slots.Add(new InventorySlotWidget(this, _slots.Count));
            SlotsContainer.Add(InventoryLayout.Slot(_slots[^1]));
        }

        foreach (var slot in _slots) slot.Refresh();
    }
}
