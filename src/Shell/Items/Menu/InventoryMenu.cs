using System.Numerics;

namespace Gorvash.Shell;

/// <summary>The bag and what is worn, side by side. Items are dragged between slots, onto the anvil, or into the bin.</summary>
sealed class InventoryMenu : ShellMenu
{
    public const string Tea = "CUP_OF_TEA";

    [Inject] readonly ItemSystem _itemSystem = null!;

    [Assigned] internal InventoryWidget Bag = null!, Equipment = null!;
    [Assigned] internal ItemInfoWidget Info = null!;
    [Assigned] internal Node Anvil = null!, Bin = null!, DraggingLayer = null!;
    [Assigned] internal GorvashButton CraftButton = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    IEnumerable<InventorySlotWidget> Slots => Bag.Slots.Concat(Equipment.Slots);

    /// <summary>Dims the slots that don't take the item. If it is null, no slot is dimmed.</summary>
    public void ShowSlotsFor(Item? item)
    {
        foreach (var slot in Slots) slot.Group.Alpha = item is null || slot.CanStoreItem(item) ? 1 : .3f;
    }

    /// <summary>
    /// Moves, removes or improves an item that was dropped, depending on what is under the pixel.
    /// The item is already back in its slot, and stays there unless the item system agrees.
    /// </summary>
    public void TrySwapItems(InventorySlotWidget from, Item item, Vector2 pixel)
    {
        var target = Slots.FirstOrDefault(slot => slot.Node.Rect.InWindow.Contains(pixel));
        if (!HasFocus || IsWaitingForServer || target == from) return;

        if (target is not null && target.CanStoreItem(item))
            ShowResult(_itemSystem.MoveOrSwap(from.Inventory.Id, from.SlotId, target.Inventory.Id, target.SlotId));
        else if (target is not null) Warning.Show(Texts.Get("SHELL_WRONG_SLOT"));
        else if (Bin.Rect.InWindow.Contains(pixel)) ShowResult(_itemSystem.Remove(from.Inventory.Id, from.SlotId, item.Quantity));
        else if (Anvil.Rect.InWindow.Contains(pixel)) ShowResult(_itemSystem.ImproveItem(item.Id, Bag.Inventory));
    }

    protected override void SubscribeToEventsInternal() => On(CraftButton, () => ShowResult(_itemSystem.CraftItem(Tea, Bag.Inventory)));

    protected override void PostHide()
    {
        Info.Disable();
        ShowSlotsFor(null);
    }

    protected override void Refresh()
    {
        _itemSystem.RefreshWarehouses();
        Bag.Show(_itemSystem.InventoryOf(Wire.Inventories.Bag));
        Equipment.Show(_itemSystem.InventoryOf(Wire.Inventories.Equipment));
    }

    void ShowResult(int errorCode)
    {
        if (errorCode != ErrorCodes.ItemsNone) Warning.Show(Texts.Explain(errorCode));
        Bag.RefreshSlots();
        Equipment.RefreshSlots();
    }
}
