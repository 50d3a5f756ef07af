/*
 * Runs the move, swap and remove commands on a player's inventories. Each command wraps the call
 * and the player in a new Belongings and looks up what the parameters name; a failed lookup ends
 * the command with a Refusal.
 */
using static Gorvash.Economy.Wire.Inventories;

namespace Gorvash.Server;

sealed class MoveItem() : ShellCommand(Move)
{
    public override void Run(Call call, Player player)
    {
        var (belongings, given) = (new Belongings(call, player), call.Parameters);
        var source = belongings.Inventory(given.Text(Source));
        var target = belongings.Inventory(given.Text(Target));
        belongings.Exchange(source, given.Digits(SourceSlot), target, given.Digits(TargetSlot));
    }
}

sealed class SwapItems() : ShellCommand(Swap)
{
    public override void Run(Call call, Player player)
    {
        var (belongings, given) = (new Belongings(call, player), call.Parameters);
        var inventory = belongings.Inventory(given.Text(Source));
        // One inventory is both source and target, so the items in slots 2 and 5 change places,
        // provided that each fits the other's slot.
        belongings.Exchange(inventory, given.Digits(SourceSlot), inventory, given.Digits(TargetSlot));
    }
}

sealed class RemoveItem() : ShellCommand(Remove)
{
    public override void Run(Call call, Player player)
    {
        var (belongings, given) = (new Belongings(call, player), call.Parameters);
        var inventory = belongings.Inventory(given.Text(Source));
        var item = belongings.Item(given.Text(Item));
        if (inventory.GetSlotByItemId(item.Id) == Slot.NullSlot) throw new Refusal(ErrorCodes.InventoryInvalidItem, "it lies elsewhere");

        item.Quantity -= given.Digits(Quantity);
        if (item.Quantity < 0) throw new Refusal(ErrorCodes.ItemsNoQuantity, "there are not so many");
        // Destroy drops the slot along with the record, because StackOf would throw on a slot
        // whose item no longer exists.
        if (item.Quantity == 0) belongings.Destroy(item, inventory);
    }
}
