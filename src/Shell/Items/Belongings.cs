using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>
/// One player's items, and the inventories that they are in. If something is missing or doesn't fit, it refuses the call.
/// </summary>
readonly struct Belongings(Call call, Server.Player player)
{
    Dictionary<string, ItemDynamicModel> Items => player.Data.Items;

    public InventoryDynamicModel Inventory(string id) => player.Data.Inventories.GetValueOrDefault(id)
        ?? throw new Refusal(ErrorCodes.InventoryInvalidInstanceId, "the player has no such inventory");

    public ItemDynamicModel Item(string id) =>
        Items.GetValueOrDefault(id) ?? throw new Refusal(ErrorCodes.ItemsInvalidInstanceId, "the player has no such item");

    public ItemStaticModel Template(string? id) =>
        call.Content.Model.items.Find(id) ?? throw new Refusal(ErrorCodes.ItemsInvalidTemplateId, "there is no such kind of item");

    /// <summary>Returns the stack of a template's items, or null. An empty stack is returned only if there is no other.</summary>
    public ItemDynamicModel? StackOf(InventoryDynamicModel inventory, string template)
    {
        var items = Items;
        var held = inventory.Slots.ConvertAll(slot => items[slot.ItemId]).FindAll(item => item.TemplateId == template);
        return held.Find(item => item.Quantity > 0) ?? held.LastOrDefault();
    }

    /// <summary>Moves an item to another slot. If that slot isn't empty, the two items change places.</summary>
    public void Exchange(InventoryDynamicModel source, int from, InventoryDynamicModel target, int to)
    {
        var moved = source.GetSlotByPosition(from).ItemId;
        var displaced = target.GetSlotByPosition(to).ItemId;
        if (moved == "" || !Fits(Item(moved), target, to) || (displaced != "" && !Fits(Item(displaced), source, from)))
            throw new Refusal(ErrorCodes.InventoryInvalidSlot, "there is nothing to move, or it does not fit there");

        source.SetOrRemoveSlot(from, displaced);
        target.SetSlot(to, moved);
    }

    public void Store(ItemDynamicModel item, InventoryDynamicModel inventory)
    {
        var position = 0;
        while (inventory.GetSlotByPosition(position) != Slot.NullSlot || !Fits(item, inventory, position))
            if (++position >= SizeOf(inventory)) throw new Refusal(ErrorCodes.InventoryFull, "there is no room for it");

        Items[item.Id!] = item;
        inventory.SetSlot(position, item.Id!);
    }

    public void Destroy(ItemDynamicModel item, InventoryDynamicModel inventory)
    {
        inventory.RemoveSlot(inventory.GetSlotByItemId(item.Id));
        Items.Remove(item.Id!);
    }

    /// <summary>Takes the materials of a recipe from the inventory. Returns the stacks that they came from.</summary>
    public List<ItemDynamicModel> TakeMaterials(ItemStaticModel recipe, InventoryDynamicModel inventory, int times) => recipe.HasRecipe
        ? Take(recipe.CraftingMaterials.Zip(recipe.CraftingAmount), inventory, times)
        : throw new Refusal(ErrorCodes.ItemsInvalidOperation, "the item has no recipe");

    /// <summary>Takes items by template and amount from the inventory, `times` times. Returns the stacks that they came from.</summary>
    public List<ItemDynamicModel> Take(IEnumerable<(string, int)> materials, InventoryDynamicModel inventory, int times)
    {
        List<ItemDynamicModel> stacks = [];
        foreach (var (material, amount) in materials)
        {
            var stack = StackOf(inventory, material) ?? throw new Refusal(ErrorCodes.ItemsSourceItemNotFound, $"{material} is needed");
            if (stack.Quantity < (long)amount * times)
                throw new Refusal(ErrorCodes.ItemsCraftingInsufficientItems, $"more {material} is needed");

            stack.Quantity -= amount * times;
            stacks.Add(stack);
        }

        return stacks;
    }

    InventoryStaticModel? TemplateOf(InventoryDynamicModel inventory) => call.Content.Model.inventories.Find(inventory.TemplateId);

    int SizeOf(InventoryDynamicModel inventory) => TemplateOf(inventory)?.size.NearestRow(inventory.Level) ?? 0;

    bool Fits(ItemDynamicModel item, InventoryDynamicModel inventory, int position) =>
        position < SizeOf(inventory)
        && Template(item.TemplateId).Categories.Append("ALL").Contains(TemplateOf(inventory)!.slot_groups.NearestRow(position));
}
