/*
 * Answers the server's two calls on incremental sales: one sends the player's table with a flag
 * that tells if it is empty, the other checks, charges and grants a single purchase.
 */
namespace Gorvash.Server;

sealed class RefreshIncrementalSales() : ShellCommand(Wire.IncrementalSales.Refresh)
{
    public override bool OnlyReads => true;

    public override void Run(Call call, Player player)
    {
        call.Reply.Include(Wire.ShellTables.IncrementalSales);
        call.Reply[Wire.IncrementalSales.NoneLeft] = player.Data.IncrementalSales.Count == 0;
    }
}

sealed class PurchaseIncrementalSale() : ShellCommand(Wire.IncrementalSales.Purchase)
{
    public override void Run(Call call, Player player)
    {
        var sale = player.Data.IncrementalSales.GetValueOrDefault(call.Parameters.Text(Wire.IncrementalSales.Id))
            ?? throw new Refusal(ErrorCodes.IncrementalSaleNotFound, "the player has no such sale");
        // With a limit of 3, purchases pass at counts 0, 1 and 2, and are refused at 3.
        if (sale.TimesPurchased >= sale.Limit) throw new Refusal(ErrorCodes.IncrementalSalePurchaseLimitReached, "it is sold out");

        // Payment precedes the count and the prize, so a refusal here leaves both untouched.
        player.Account.Pay(sale.Resource, sale.NextPrice, ErrorCodes.IncrementalSaleNotEnoughtResources);
        sale.TimesPurchased++;
        call.Reply[Wire.Prizes] = call.Grant(player, new Prize(sale.Type, sale.Prize, sale.Amount));
    }
}
