/*
 * Answers the four sale calls on the server. The refresh commands include a table in the reply and
 * flag when it is empty. The purchase commands check the sale, grant its contents and put the
 * prizes in the reply. A plain sale is removed when it is bought, whereas an incremental one
 * stays, with a count that rises up to its limit.
 */
using Gorvash.Server;

namespace Gorvash.Shell;

/// <summary>Sends the player's sales. On a new day, the upkeep has already replaced them by now.</summary>
sealed class RefreshSales() : PlayerCommand(Wire.Sales.Refresh)
{
    /// <summary>
    /// Run must leave the player's data unchanged for this to hold.
    /// </summary>
    public override bool OnlyReads => true;

    public override void Run(Call call, Server.Player player)
    {
        call.Reply.Include(Wire.ShellTables.Sales);
        call.Reply[Wire.Sales.NoneLeft] = player.Data.Sales.Count == 0;
    }
}

/// <summary>Nothing in the call proves a payment, so the pack is simply given. That is why real servers don't have the shell.</summary>
sealed class PurchaseSale() : PlayerCommand(Wire.Sales.Purchase)
{
    public override void Run(Call call, Server.Player player)
    {
        // Remove both finds the sale and takes it off the list, so the same sale can't be bought
        // twice. An unknown id and a pack missing from the model give the same refusal.
        if (!player.Data.Sales.Remove(call.Parameters.Text(Wire.Sales.Id), out var sale)
            || call.Content.Model.inApps.Find(sale.InApp) is not { } pack)
            throw new Refusal(ErrorCodes.SaleNotFound, "the player has no such sale");

        var contents = Enumerable.Range(0, pack.GetResourcesCount())
            .Select(index => Prize.Resource(pack.GetResourceType(index) ?? "", pack.GetResourceAmount(index)));
        call.Reply[Wire.Prizes] = call.Grant(player, contents);
        // Counted after the removal, so buying the last sale already reports that none is left.
        call.Reply[Wire.Sales.NoneLeft] = player.Data.Sales.Count == 0;
    }
}

sealed class RefreshIncrementalSales() : PlayerCommand(Wire.IncrementalSales.Refresh)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Server.Player player)
    {
        call.Reply.Include(Wire.ShellTables.IncrementalSales);
        call.Reply[Wire.IncrementalSales.NoneLeft] = player.Data.IncrementalSales.Count == 0;
    }
}

sealed class PurchaseIncrementalSale() : PlayerCommand(Wire.IncrementalSales.Purchase)
{
    public override void Run(Call call, Server.Player player)
    {
        var sale = player.Data.IncrementalSales.GetValueOrDefault(call.Parameters.Text(Wire.IncrementalSales.Id))
            ?? throw new Refusal(ErrorCodes.IncrementalSaleNotFound, "the player has no such sale");
        // Reaching the limit doesn't delete the sale: at 3 of 3 it stays in the table and is
        // refused here.
        if (sale.TimesPurchased >= sale.Limit) throw new Refusal(ErrorCodes.IncrementalSalePurchaseLimitReached, "it is sold out");

        // The price is charged before the count rises, so the player pays for this purchase and
        // not the dearer next one.
        player.Account.Pay(sale.Resource, sale.NextPrice, ErrorCodes.IncrementalSaleNotEnoughtResources);
        sale.TimesPurchased++;
        call.Reply[Wire.Prizes] = call.Grant(player, new Prize(sale.Type, sale.Prize, sale.Amount));
    }
}
