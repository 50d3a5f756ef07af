/*
 * Keeps the slots in a dictionary by position, so a position holds at most one item. Json.NET
 * reads and writes them as a list through Slots, and look-ups that fail return Slot.NullSlot
 * instead of null.
 */
using Newtonsoft.Json;

namespace Gorvash.Economy;

/// An inventory and which item lies in which of its slots.
public sealed class InventoryDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("level")] public int Level { get; set; }

    readonly OrderedDictionary<int, Slot> _slots = [];

    /// <summary>
    /// The getter builds a new list, so changing that list leaves the inventory alone. Without
    /// Replace, Json.NET would fill such a copy and never call the setter.
    /// </summary>
    [JsonProperty("slots", ObjectCreationHandling = ObjectCreationHandling.Replace, NullValueHandling = NullValueHandling.Ignore)]
    public List<Slot> Slots
    {
        get => [.. _slots.Values];
        set
        {
            _slots.Clear();
            // Add throws if two slots share a position, where SetSlot would overwrite.
            foreach (var slot in value) _slots.Add(slot.Position, slot);
        }
    }

    [JsonIgnore] public int Count => _slots.Count;

    public Slot GetSlotByPosition(int position) => _slots.GetValueOrDefault(position, Slot.NullSlot);

    public Slot GetSlotByItemId(string? itemId) => _slots.Values.FirstOrDefault(slot => slot.ItemId == itemId, Slot.NullSlot);

    public void SetSlot(int position, string itemId) => _slots[position] = new Slot(position, itemId);

    public void RemoveSlot(int position) => _slots.Remove(position);

    /// <summary>
    /// NullSlot leads to position -1, so a failed look-up passed here removes nothing unless a slot
    /// was stored there.
    /// </summary>
    public void RemoveSlot(Slot slot) => RemoveSlot(slot.Position);

    public void SetOrRemoveSlot(int position, string? itemId)
    {
        if (string.IsNullOrEmpty(itemId)) RemoveSlot(position);
        else SetSlot(position, itemId);
    }
}

/// <summary>
/// Immutable, so NullSlot can be shared; records compare by value, so any slot with -1 and ""
/// equals it.
/// </summary>
public sealed record Slot
{
    /// What a look-up answers when there is no such slot.
    public static readonly Slot NullSlot = new();

    public Slot() { }

    public Slot(int position, string itemId) => (Position, ItemId) = (position, itemId);

    [JsonProperty("position")] public int Position { get; init; } = -1;
    [JsonProperty("itemId")] public string ItemId { get; init; } = "";
}
