namespace Gorvash.Server;

/// The upkeep has dealt the day's sales by now.
sealed class RefreshSales() : ShellCommand(Wire.Sales.Refresh)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        call.Reply.Include(Wire.ShellTables.Sales);
        call.Reply[Wire.Sales.NoneLeft] = player.Data.Sales.Count == 0;
    }
}

/// Nothing in the call proves a payment, so the pack is simply given. That is why real servers don't have the shell.
sealed class PurchaseSale() : ShellCommand(Wire.Sales.Purchase)
{
    public override void Run(Call call, Player player)
    {
        if (!player.Data.Sales.Remove(call.Parameters.Text(Wire.Sales.Id), out var sale)
            || call.Content.Model.inApps.Find(sale.InApp) is not { } pack)
            throw new Refusal(ErrorCodes.SaleNotFound, "the player has no such sale");

        var contents = Enumerable.Range(0, pack.GetResourcesCount())
            .Select(index => Prize.Resource(pack.GetResourceType(index) ?? "", pack.GetResourceAmount(index)));
        call.Reply[Wire.Prizes] = call.Grant(player, contents);
        call.Reply[Wire.Sales.NoneLeft] = player.Data.Sales.Count == 0;
    }
}
