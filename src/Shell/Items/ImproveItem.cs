namespace Gorvash.Server;

/// Costs the item's materials, from the bag, and no currency. A stack that is used up keeps its slot.
sealed class ImproveItem() : ShellCommand(Wire.ImproveItem.Path)
{
    public override void Run(Call call, Player player)
    {
        var belongings = new Belongings(call, player);
        var item = belongings.Item(call.Parameters.Text(Wire.ImproveItem.Id));
        belongings.TakeMaterials(belongings.Template(item.TemplateId), belongings.Inventory(Wire.Inventories.Bag), times: 1);
        item.Level++;
    }
}
