/*
 * Requests that refresh or buy sales, in two families: plain sales and incremental ones. The
 * incremental calls share a base class that empties the local table when the server says nothing
 * is left. The purchases also bring back what was obtained.
 */
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallRefreshSales(CallContext context) : CallSessionBinded(context, "Sales/Refresh")
{
    /// <summary>
    /// False unless the reply sets it.
    /// </summary>
    [JsonProperty("noSales")] public bool NoSales { get; set; }
}

sealed class CallPurchaseSale(CallContext context) : CallSessionBinded(context, "Sales/Purchase")
{
    public string SaleId { set => AddParameter("saleId", value); }

    [JsonProperty("noSales")] public bool NoSales { get; set; }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}

/// What is absent from a reply stays as it was, so the server says outright when no incremental sale is left.
abstract class CallIncrementalSalesBase(CallContext context, string command) : CallSessionBinded(context, command)
{
    /// <summary>
    /// Defaults to false, so a reply that doesn't mention it leaves the table alone.
    /// </summary>
    [JsonProperty("noIncrementalSales")] public bool NoIncrementalSales { get; set; }

    protected override void OnTerminatedOk()
    {
        // Done before the base class finishes, so that whatever it triggers already sees the empty
        // table.
        if (NoIncrementalSales) DynamicData.IncrementalSales.Clear();
        base.OnTerminatedOk();
    }
}

sealed class CallRefreshIncrementalSales(CallContext context) : CallIncrementalSalesBase(context, "IncrementalSales/Refresh");

sealed class CallPurchaseIncrementalSale(CallContext context) : CallIncrementalSalesBase(context, "IncrementalSales/Purchase")
{
    public string IncrementalSaleId { set => AddParameter("incrementalSaleId", value); }

    /// <summary>
    /// Empty, not null, when the reply creates no characters; the same goes for the items below.
    /// </summary>
    [JsonProperty("characters_created")] public Dictionary<string, string> CharactersCreated { get; set; } = [];

    [JsonProperty("items_created")] public Dictionary<string, string> ItemsCreated { get; set; } = [];
}
