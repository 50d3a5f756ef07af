using static Gorvash.Economy.ErrorCodes;

namespace Gorvash.Shell;

/// <summary>
/// Moves, removes, crafts and improves the player's items.
/// Each operation is checked and done on the client at once, and then sent to the server. It returns `ItemsNone`, or the code of an error.
/// If the server refuses it, or the reply contradicts what was done, the client restarts.
/// </summary>
sealed partial class ItemSystem(
    IGameStaticModel staticModel,
    IGameDynamicModel records,
    IWarehouse<Item> items,
    IWarehouse<Inventory> inventories,
    IMessageBusGlobalSubscriber bus,
    ServerTimeController serverTime,
    CallFactory callFactory,
    UserController user,
    TimeProvider clock,
    Random chance)
{
    /// <summary>Updates items and inventories from the player's records. Needed after each reply, since it can bring new records.</summary>
    public void RefreshWarehouses()
    {
        items.Fill(records.Items, data => staticModel.GetItem(data.TemplateId) is { } template ? new(template, data) : null);
        inventories.Fill(records.Inventories,
            data => staticModel.GetInventory(data.TemplateId) is { } template ? new(template, data, items, records) : null);
    }

    public Inventory InventoryOf(string templateId) => inventories.Find(records.GetInventoryByTemplateId(templateId)?.Id)
        ?? throw new InvalidDataException($"The player has no inventory {templateId}. Does the server serve the shell?");

    public int MoveOrSwap(string sourceId, int sourceSlot, string targetId, int targetSlot) =>
        sourceId == targetId ? Swap(sourceId, sourceSlot, targetSlot) : Move(sourceId, sourceSlot, targetId, targetSlot);

    public int Swap(string inventoryId, int sourceSlot, int targetSlot) =>
        Exchange<CallSwap>(inventoryId, sourceSlot, inventoryId, targetSlot);

    /// <summary>Moves an item to another inventory. It doesn't join a stack of its kind there.</summary>
    public int Move(string sourceId, int sourceSlot, string targetId, int targetSlot) =>
        Exchange<CallMove>(sourceId, sourceSlot, targetId, targetSlot, call => call.TargetInventoryId = targetId);

    public int Remove(string inventoryId, int slot, int quantity)
    {
        if (inventories.Find(inventoryId) is not { } inventory) return InventoryInvalidInstanceId;
        if (inventory.GetItemBySlotPosition(slot) is not { } item) return InventoryInvalidSlot;
        if (quantity < 0 || item.Quantity < quantity) return ItemsNoQuantity;

        var left = item.Quantity - quantity;
        if (left == 0) inventory.RemoveSlot(slot);
        else item.Quantity = left;

        var call = Prepare<CallRemove>(inventoryId);
        call.ItemId = item.Id;
        call.Quantity = quantity;
        return Send(call, () => ValidateRemove(inventoryId, slot, item.Id, left));
    }

    int Exchange<TCall>(string sourceId, int sourceSlot, string targetId, int targetSlot, Action<TCall>? nameTarget = null)
        where TCall : SlotsCall
    {
        if (inventories.Find(sourceId) is not { } source || inventories.Find(targetId) is not { } target) return InventoryInvalidInstanceId;
        if (source.GetItemBySlotPosition(sourceSlot) is not { } moved) return InventoryInvalidSlot;
        if (moved.Quantity < 1) return ItemsNoQuantity;

        var displacedId = target.GetItemBySlotPosition(targetSlot)?.Id;
        source.SetOrRemoveSlot(sourceSlot, displacedId);
        target.SetOrRemoveSlot(targetSlot, moved.Id);

        var call = Prepare<TCall>(sourceId);
        call.SourceSlotId = sourceSlot;
        nameTarget?.Invoke(call);
        call.TargetSlotId = targetSlot;
        return Send(call, () => Holds(sourceId, sourceSlot, displacedId) && Holds(targetId, targetSlot, moved.Id));
    }

    bool ValidateRemove(string inventoryId, int slot, string itemId, int left) => left == 0
        ? Holds(inventoryId, slot, null)
        : Holds(inventoryId, slot, itemId) && records.Items.GetValueOrDefault(itemId)?.Quantity == left;

    /// <summary>
    /// Returns whether the records, as the server's reply has left them, have the item in this slot.
    /// If `itemId` is null, the slot must be empty.
    /// </summary>
    bool Holds(string inventoryId, int slot, string? itemId) =>
        records.Inventories.GetValueOrDefault(inventoryId)?.GetSlotByPosition(slot).ItemId == (itemId ?? "");

    T Prepare<T>(string inventoryId) where T : InventoryCall
    {
        var call = callFactory.Create<T>();
        call.Time = serverTime.GetServerTimestamp();
        call.SourceInventoryId = inventoryId;
        return call;
    }

    int Send(InventoryCall call, Func<bool> isAsExpected)
    {
        call.Call(Check, SendSyncErrorEvent);
        return ItemsNone;

        void Check(CallBase accepted)
        {
            if (!isAsExpected()) SendSyncErrorEvent(accepted);
        }
    }

    void SendSyncErrorEvent(CallBase call) => bus.Notify(new SyncErrorEvent(call.ErrorCode));
}
