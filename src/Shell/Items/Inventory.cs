namespace Gorvash.Shell;

/// <summary>
/// An inventory, whose slots each take one category of item. Items of one template always stack.
/// A position of -1 means that there is no slot.
/// </summary>
sealed class Inventory(InventoryStaticModel template, InventoryDynamicModel data, IWarehouse<Item> items, IGameDynamicModel records)
    : IModel
{
    public InventoryStaticModel Template => template;
    public InventoryDynamicModel Data => data;

    /// <summary>By position, for the largest size that the inventory can grow to.</summary>
    public ItemCategory[] CategoriesAllowed { get; } =
    [
        .. Enumerable.Range(0, template.size?.LastOrDefault() ?? 0)
            .Select(position => EnumBaseType.Parse<ItemCategory>(template.slot_groups.NearestRow(position))),
    ];

    public string Id { get => data.Id ?? ""; set => data.Id = value; }
    public string TemplateId => template.id;
    public int Level => data.Level;
    public int Size => template.size.NearestRow(Level);
    public int UpgradeCost => template.upgrade_cost.Row(Level);

    /// <summary>Whether what lies here counts as worn.</summary>
    public bool IsOwnerAffected => template.affect_owner;

    public List<Item> GetItems() => [.. data.Slots.Select(slot => items.Find(slot.ItemId)).OfType<Item>()];

    public bool Contains(string itemId) => GetSlotPostion(itemId) >= 0;

    public Item? GetItemById(string itemId) => Contains(itemId) ? items.Find(itemId) : null;

    public Item? GetItemBySlotPosition(int position) =>
        data.GetSlotByPosition(position) is { Position: >= 0 } slot ? items.Find(slot.ItemId) : null;

    /// <summary>Returns the stack of a template's items, or null. An empty stack is returned only if there is no other.</summary>
    public Item? GetitemByTemplate(string templateId)
    {
        var held = GetItems().FindAll(item => item.TemplateId == templateId);
        return held.Find(item => item.Quantity > 0) ?? held.LastOrDefault();
    }

    public int GetSlotPostion(string itemId) => data.GetSlotByItemId(itemId).Position;

    /// <summary>Returns the position of the stack with the item's template. If there is none, first registers the item.</summary>
    public int GetSlotPostion(Item item)
    {
        if (GetitemByTemplate(item.TemplateId) is { } held) return GetSlotPostion(held.Id);

        items.Register(item.Id, item);
        return GetSlotPostion(item.Id);
    }

    public bool IsValidSlot(int position, Item item) =>
        CategoriesAllowed.ElementAtOrDefault(position) is { } category
        && (category == ItemCategory.ALL || item.Categories.Contains(category))
        && (GetItemBySlotPosition(position) is not { } held || held.TemplateId == item.TemplateId);

    public int FindFreeValidSlotForItem(Item item) =>
        Enumerable.Range(0, CategoriesAllowed.Length).FirstOrDefault(position => IsValidSlot(position, item), -1);

    public bool CanStoreItem(Item item) => FindFreeValidSlotForItem(item) >= 0;

    public bool AddItem(Item item) => AddItemAtSlot(FindFreeValidSlotForItem(item), item);

    /// <summary>An item whose template is here already joins that stack, wherever it lies.</summary>
    public bool AddItemAtSlot(int position, Item item)
    {
        if (!IsValidSlot(position, item) || Contains(item.Id)) return false;

        if (GetitemByTemplate(item.TemplateId) is { } stack) stack.Quantity += Math.Max(item.Quantity, 1);
        else data.SetSlot(position, item.Id);
        return true;
    }

    public void SetOrRemoveSlot(int position, string? itemId) => data.SetOrRemoveSlot(position, itemId);

    /// <summary>Takes the item out; it goes on existing.</summary>
    public void Remove(Item item) => data.RemoveSlot(GetSlotPostion(item.Id));

    public void Remove(Slot slot) => data.RemoveSlot(slot);

    /// <summary>Empties the slot and destroys what lay in it.</summary>
    public void RemoveSlot(int position)
    {
        if (data.GetSlotByPosition(position) is not { Position: >= 0 } slot) return;

        data.RemoveSlot(slot);
        items.Unregister(slot.ItemId);
        records.Items.Remove(slot.ItemId);
    }
}
