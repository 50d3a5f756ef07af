/*
 * Holds the client's requests for moving, swapping, removing, crafting and improving items.
 * Setting a write-only property adds a parameter to the request, so set them all before sending
 * it; the JsonProperty members are for the reply. The parameter names come from Wire, which the
 * server commands read too, so both sides agree on them.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

// These commands write most of their numbers as texts.
abstract class InventoryCall(CallContext context, string command) : CallSessionBinded(context, command)
{
    public int Time { set => AddParameter(Wire.Time, $"{value}"); }

    public string SourceInventoryId { set => AddParameter(Wire.Inventories.Source, value); }

    [JsonProperty("inventoryId")] public string? InventoryId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}

/// <summary>
/// A swap needs no more than this, as both slots lie in the source inventory. A move adds the
/// target inventory.
/// </summary>
abstract class SlotsCall(CallContext context, string command) : InventoryCall(context, command)
{
    public int SourceSlotId { set => AddParameter(Wire.Inventories.SourceSlot, $"{value}"); }

    public int TargetSlotId { set => AddParameter(Wire.Inventories.TargetSlot, $"{value}"); }
}

sealed class CallSwap(CallContext context) : SlotsCall(context, Wire.Inventories.Swap);

sealed class CallMove(CallContext context) : SlotsCall(context, Wire.Inventories.Move)
{
    public string TargetInventoryId { set => AddParameter(Wire.Inventories.Target, value); }
}

/// <summary>
/// Names the item and not its slot; the server finds the slot by the item's id.
/// </summary>
sealed class CallRemove(CallContext context) : InventoryCall(context, Wire.Inventories.Remove)
{
    public string ItemId { set => AddParameter(Wire.Inventories.Item, value); }

    public int Quantity { set => AddParameter(Wire.Inventories.Quantity, $"{value}"); }
}

abstract class ItemCall(CallContext context, string command) : CallSessionBinded(context, command)
{
    public int Time { set => AddParameter(Wire.CraftItem.Time, $"{value}"); }

    /// <summary>The account may also come under this name.</summary>
    [JsonProperty("model")] public UserModel Model => Player;

    [JsonProperty("message")] public string Message { get; set; } = "";
}

sealed class CallCraftItem(CallContext context) : ItemCall(context, Wire.CraftItem.Path)
{
    public string StaticItemId { set => AddParameter(Wire.CraftItem.Template, value); }

    public string DynamicItemId { set => AddParameter(Wire.CraftItem.Id, value); }

    public string TargetInventory { set => AddParameter(Wire.CraftItem.Inventory, value); }

    /// <summary>
    /// Goes as a number, unlike the quantity of CallRemove. The craft command reads it with
    /// Integer, the remove command reads its own with Digits.
    /// </summary>
    public int Quantity { set => AddParameter(Wire.CraftItem.Quantity, value); }
}

/// <summary>
/// Sends no inventory, because the server takes the materials from the bag.
/// </summary>
sealed class CallImproveItem(CallContext context) : ItemCall(context, Wire.ImproveItem.Path)
{
    public string DynamicItemId { set => AddParameter(Wire.ImproveItem.Id, value); }
}
