/*
 * Runs the craft command for a player: it reads the request, takes the price and the materials,
 * then puts the product in the chosen inventory. Item lookups and slot changes go through
 * Belongings, which throws a Refusal when something is missing or doesn't fit.
 */
namespace Gorvash.Server;

/// What is made joins the stack of its kind. Without one it takes the id that the client has given it.
sealed class CraftItem() : ShellCommand(Wire.CraftItem.Path)
{
    const int MostAtOnce = 1000;

    public override void Run(Call call, Player player)
    {
        var belongings = new Belongings(call, player);
        var recipe = belongings.Template(call.Parameters.Text(Wire.CraftItem.Template));
        var inventory = belongings.Inventory(call.Parameters.Text(Wire.CraftItem.Inventory));
        var id = call.Parameters.Key(Wire.CraftItem.Id);
        var quantity = call.Parameters.Integer(Wire.CraftItem.Quantity, least: 1);
        if (quantity > MostAtOnce) throw Refusal.BadParameter(Wire.CraftItem.Quantity, $"at most {MostAtOnce}");

        if (recipe is { crafting_cost: > 0, crafting_currency: { } currency })
            player.Account.Pay(currency, checked(recipe.crafting_cost * quantity), ErrorCodes.ItemsCraftingNotEnoughResources);
        // Used-up stacks give back their slots before the product is stored. With 6 of a material,
        // 2 products at 3 each leave 0, so even a full inventory gains a free slot.
        foreach (var material in belongings.TakeMaterials(recipe, inventory, quantity))
            if (material.Quantity == 0) belongings.Destroy(material, inventory);

        if (belongings.StackOf(inventory, recipe.id) is { } stack) stack.Quantity += quantity;
        else if (player.Data.Items.ContainsKey(id)) throw new Refusal(ErrorCodes.ItemsInvalidInstanceId, "another item has that id");
        else belongings.Store(new ItemDynamicModel { Id = id, TemplateId = recipe.id, Quantity = quantity }, inventory);
    }
}
