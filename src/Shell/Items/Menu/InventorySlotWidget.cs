namespace Gorvash.Shell;

sealed class InventorySlotWidget(InventoryWidget owner, int slotId) : Component
{
    [Assigned] internal Label CategoryLabel = null!;
    [Assigned] internal CanvasGroup Group = null!;

    InventoryItemWidget? _itemWidget;

    public int SlotId => slotId;

    public Inventory Inventory => owner.Inventory;

    public bool CanStoreItem(Item item) => Inventory.IsValidSlot(slotId, item);

    public void Refresh()
    {
        var item = Inventory.GetItemBySlotPosition(slotId);
        var category = Inventory.CategoriesAllowed.ElementAtOrDefault(slotId);
        Node.Name = $"Slot{slotId}";
        CategoryLabel.Text = item is null && category != ItemCategory.ALL ? $"{category}" : "";

        if (item is null)
        {
            _itemWidget?.Node.Destroy();
            _itemWidget = null;
            return;
        }

        if (_itemWidget is null) Node.Add(InventoryLayout.Item(_itemWidget = new InventoryItemWidget(this)));
        _itemWidget.SetItem(item);
    }
}
