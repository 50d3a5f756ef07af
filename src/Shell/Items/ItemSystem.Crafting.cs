/*
 * Improves and crafts items on the client without waiting for the server. ImproveItem and Craft
 * first check everything locally, then change the inventory and the item at once, and only then
 * send the call. The returned code tells of the local checks alone, with ItemsNone when the call
 * was sent; onDone reports the server's answer, and a failed call also raises a sync error event.
 * WhatIsMissing must pass before TakeMaterials runs.
 */
using static Gorvash.Economy.ErrorCodes;

namespace Gorvash.Shell;

// Making items, and improving them, from the materials in an inventory.
sealed partial class ItemSystem
{
    /// <summary>Raises an item's level for its crafting materials, without currency. An empty stack keeps its slot.</summary>
    public int ImproveItem(string itemId, Inventory materials, Action<bool>? onDone = null)
    {
        // A local refusal returns its code without calling onDone.
        if (items.Find(itemId) is not { } item) return ItemsInvalidInstanceId;
        if (WhatIsMissing(item, materials) is { } code) return code;

        TakeMaterials(item, materials);
        item.LevelUp();

        var call = callFactory.Create<CallImproveItem>();
        call.Time = serverTime.GetServerTimestamp();
        call.DynamicItemId = itemId;
        call.Call(_ => onDone?.Invoke(true), _ =>
        {
            onDone?.Invoke(false);
            SendSyncErrorEvent(call);
        });
        return ItemsNone;
    }

    /// <summary>
    /// Crafts items, if the player can pay for all of them. The client pays for one and makes one. The reply brings the rest of `quantity`.
    /// </summary>
    public int CraftItem(string templateId, Inventory materials, Action<bool>? onDone = null, int quantity = 1) =>
        Craft(materials.GetitemByTemplate(templateId)?.Id, templateId, materials, onDone, quantity);

    /// <summary>
    /// Only the item's id and template are used. Craft looks the id up again, and makes a new item
    /// if it is not registered.
    /// </summary>
    public int CraftItem(Item item, Inventory materials, Action<bool>? onDone = null, int quantity = 1) =>
        Craft(item.Id, item.TemplateId, materials, onDone, quantity);

    /// <summary>Creates an item with a new id, without storing it. Returns null for an unknown template.</summary>
    public Item? CreateNewItem(string templateId)
    {
        if (staticModel.GetItem(templateId) is not { } template) return null;

        // Draws again until no record has the id, because the server refuses a new stack under an
        // id that is already taken.
        var id = RandomIdGenerator.GenerateNewId(clock, chance);
        while (records.Items.ContainsKey(id)) id = RandomIdGenerator.GenerateNewId(clock, chance);
        return new Item(template, new() { Id = id, TemplateId = templateId, Quantity = 1, StatsModified = [], StatsModifiedValues = [] });
    }

    /// <summary>Checks an improvement. `quantities` has what should be left of each material, by the id of its stack.</summary>
    public static bool ValidateImproveItem(Item item, int newLevel, IReadOnlyDictionary<string, int> quantities, Inventory materials) =>
        item.Level == newLevel && MaterialThatDiffers(item, quantities, materials) is null;

    /// <summary>
    /// The first fault found is the one logged, and the later checks are then not made. The
    /// currency must match exactly; having more than expected is a fault too.
    /// </summary>
    public bool ValidateCraftItem(string templateId, IReadOnlyDictionary<string, int> quantities, Inventory materials, int currencyLeft)
    {
        var fault = materials.GetitemByTemplate(templateId) is not { } item ? $"null item {templateId}"
            : CurrencyHeld(item) != currencyLeft ? $"resource amount not match -->{item.GetCraftingCurrency()}"
            : MaterialThatDiffers(item, quantities, materials) is { } material ? $"item quantity not match -> {material}"
            : null;
        if (fault is not null) Log.Warn($"#ItemSystem#  {fault}");
        return fault is null;
    }

    int Craft(string? itemId, string templateId, Inventory materials, Action<bool>? onDone, int quantity)
    {
        // Price and recipe are read from an Item, so a template without a stack needs one before
        // the checks.
        if ((items.Find(itemId) ?? AddNewItem(templateId)) is not { } item) return ItemsInvalidTemplateId;
        // Tests the price of the whole quantity, though only one is paid for below: at 40 each, 3
        // items need 120 in hand, and 40 is spent. The long keeps a large product from
        // overflowing.
        if (CurrencyHeld(item) < (long)item.GetCraftingCost() * quantity) return ItemsCraftingNotEnoughResources;
        if (WhatIsMissing(item, materials, quantity) is { } code) return code;

        user.SpendResource(item.GetCraftingCurrency() ?? "", item.GetCraftingCost());
        // Takes used-up stacks out before AddItem looks for a free slot. The items themselves stay
        // registered.
        foreach (var usedUp in TakeMaterials(item, materials).Where(stack => stack.Quantity == 0)) materials.Remove(usedUp);
        materials.AddItem(item);

        var call = callFactory.Create<CallCraftItem>();
        call.Time = serverTime.GetServerTimestamp();
        call.StaticItemId = templateId;
        call.DynamicItemId = item.Id;
        call.TargetInventory = materials.Id;
        call.Quantity = quantity;
        call.Call(_ => onDone?.Invoke(true), _ =>
        {
            SendSyncErrorEvent(call);
            onDone?.Invoke(false);
        });
        return ItemsNone;
    }

    Item? AddNewItem(string templateId)
    {
        if (CreateNewItem(templateId) is not { } item) return null;

        // The record makes the id count as taken for CreateNewItem, and the registration lets
        // inventories find the item by its id.
        records.Items[item.Id] = item.Data;
        items.Register(item.Id, item);
        return item;
    }

    int CurrencyHeld(Item item) => user.GetResourceAmount(item.GetCraftingCurrency() ?? "");

    /// <summary>
    /// Returns null if nothing is missing, else the code of the first problem. For an amount of 3
    /// and 4 times, a stack of 11 is too small and one of 12 will do. An empty stack counts as too
    /// few, not as missing.
    /// </summary>
    static int? WhatIsMissing(Item item, Inventory materials, int times = 1)
    {
        if (!item.Template.HasRecipe) return ItemsInvalidOperation;

        foreach (var (material, amount) in item.CraftingMaterials.Zip(item.CraftingAmount))
        {
            if (materials.GetitemByTemplate(material) is not { } stack) return ItemsSourceItemNotFound;
            if (stack.Quantity < (long)amount * times) return ItemsCraftingInsufficientItems;
        }

        return null;
    }

    static List<Item> TakeMaterials(Item item, Inventory materials)
    {
        // ToList fixes the stacks before any is reduced. Without it, each pass would search again,
        // and once a stack reached 0 the search could return another of the same template.
        var stacks = item.CraftingMaterials.Select(material => materials.GetitemByTemplate(material)!).ToList();
        foreach (var (stack, amount) in stacks.Zip(item.CraftingAmount)) stack.Quantity -= amount;
        return stacks;
    }

    /// <summary>
    /// Returns the first material whose stack is missing or has another quantity than expected, or
    /// null. A stack that `quantities` does not list is compared with -1, so it differs even when
    /// empty.
    /// </summary>
    static string? MaterialThatDiffers(Item item, IReadOnlyDictionary<string, int> quantities, Inventory materials) =>
        Array.Find(item.CraftingMaterials, material =>
            materials.GetitemByTemplate(material) is not { } stack || stack.Quantity != quantities.GetValueOrDefault(stack.Id, -1));
}
