/*
 * Runs the player's item commands: move, swap, remove, craft and improve. Each Run builds a
 * Belongings for its call and player, resolves the ids in the parameters through it, and then
 * changes slots, quantities or levels in the player's data. Anything missing or unfitting surfaces
 * as a Refusal with an error code, so the commands return nothing.
 */
using Gorvash.Server;
using static Gorvash.Economy.Wire.Inventories;

namespace Gorvash.Shell;

sealed class MoveItem() : PlayerCommand(Move)
{
    public override void Run(Call call, Server.Player player)
    {
        var belongings = new Belongings(call, player);
        var given = call.Parameters;
        var source = belongings.Inventory(given.Text(Source));
        var target = belongings.Inventory(given.Text(Target));
        // Exchange tests both items against their new slots before it writes, so a refusal leaves
        // the two inventories as they were.
        belongings.Exchange(source, given.Digits(SourceSlot), target, given.Digits(TargetSlot));
    }
}

sealed class SwapItems() : PlayerCommand(Swap)
{
    public override void Run(Call call, Server.Player player)
    {
        var belongings = new Belongings(call, player);
        var given = call.Parameters;
        var inventory = belongings.Inventory(given.Text(Source));
        belongings.Exchange(inventory, given.Digits(SourceSlot), inventory, given.Digits(TargetSlot));
    }
}

sealed class RemoveItem() : PlayerCommand(Remove)
{
    public override void Run(Call call, Server.Player player)
    {
        var belongings = new Belongings(call, player);
        var given = call.Parameters;
        var inventory = belongings.Inventory(given.Text(Source));
        // Needs the full name, because a bare Item means the class in this namespace.
        var item = belongings.Item(given.Text(Wire.Inventories.Item));
        // Item searches everything that the player has, so this check ties the item to the named
        // inventory, where Destroy will look for its slot.
        if (inventory.GetSlotByItemId(item.Id) == Slot.NullSlot) throw new Refusal(ErrorCodes.InventoryInvalidItem, "it lies elsewhere");

        item.Quantity -= given.Digits(Quantity);
        if (item.Quantity < 0) throw new Refusal(ErrorCodes.ItemsNoQuantity, "there are not so many");
        if (item.Quantity == 0) belongings.Destroy(item, inventory);
    }
}

/// <summary>Crafts items. They join the stack of their kind, or else become a new stack with the id that the client has chosen.</summary>
sealed class CraftItem() : PlayerCommand(Wire.CraftItem.Path)
{
    const int MostAtOnce = 1000;

    public override void Run(Call call, Server.Player player)
    {
        var belongings = new Belongings(call, player);
        var recipe = belongings.Template(call.Parameters.Text(Wire.CraftItem.Template));
        var inventory = belongings.Inventory(call.Parameters.Text(Wire.CraftItem.Inventory));
        var id = call.Parameters.Key(Wire.CraftItem.Id);
        var quantity = call.Parameters.Integer(Wire.CraftItem.Quantity, least: 1);
        // 1000 is still accepted, 1001 is refused.
        if (quantity > MostAtOnce) throw Refusal.BadParameter(Wire.CraftItem.Quantity, $"at most {MostAtOnce}");

        // A recipe without a cost or a currency is free. A price too large for an int throws
        // instead of wrapping round: 3,000,000 each for 1000 items would be 3 billion, above the
        // limit of about 2.1 billion.
        if (recipe is { crafting_cost: > 0, crafting_currency: { } currency })
            player.Account.Pay(currency, checked(recipe.crafting_cost * quantity), ErrorCodes.ItemsCraftingNotEnoughResources);
        // Comes before storing, so that the slot of a used-up material is free for the product.
        foreach (var material in belongings.TakeMaterials(recipe, inventory, quantity))
            if (material.Quantity == 0) belongings.Destroy(material, inventory);

        // The client's id matters only when no stack exists. An empty stack counts as one and is
        // filled again.
        if (belongings.StackOf(inventory, recipe.id) is { } stack) stack.Quantity += quantity;
        else if (player.Data.Items.ContainsKey(id)) throw new Refusal(ErrorCodes.ItemsInvalidInstanceId, "another item has that id");
        else belongings.Store(recipe.Make(id, quantity), inventory);
    }
}

/// <summary>Raises an item's level, for its crafting materials from the bag, but no currency. An empty stack keeps its slot.</summary>
sealed class ImproveItem() : PlayerCommand(Wire.ImproveItem.Path)
{
    public override void Run(Call call, Server.Player player)
    {
        var belongings = new Belongings(call, player);
        var item = belongings.Item(call.Parameters.Text(Wire.ImproveItem.Id));
        // The returned stacks are ignored, so one that falls to 0 stays in its slot. StackOf still
        // finds it, and the next attempt is refused for too few items, not for a missing material.
        belongings.TakeMaterials(belongings.Template(item.TemplateId), belongings.Inventory(Wire.Inventories.Bag), times: 1);
        item.Level++;
    }
}
