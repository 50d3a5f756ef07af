/*
 * Defines the client's calls for both kinds of sales. The write-only ids become request
 * parameters, and the JSON properties take values from the reply. The incremental calls share a
 * base that empties the client's data when the server says that none is left, while for plain
 * sales SalesSystem.TakeIn does this.
 */
using Newtonsoft.Json;

namespace Gorvash.Shell;

sealed class CallRefreshSales(CallContext context) : CallSessionBinded(context, Wire.Sales.Refresh)
{
    /// <summary>
    /// Stays false if the reply lacks the field, which then reads as "keep what you have".
    /// </summary>
    [JsonProperty(Wire.Sales.NoneLeft)] public bool NoSales { get; set; }
}

sealed class CallPurchaseSale(CallContext context) : CallSessionBinded(context, Wire.Sales.Purchase)
{
    public string SaleId { set => AddParameter(Wire.Sales.Id, value); }

    [JsonProperty(Wire.Sales.NoneLeft)] public bool NoSales { get; set; }

    [JsonProperty(Wire.Prizes)] public GachaPrizesModel[] Prizes { get; set; } = [];
}

/// <summary>Sales that are missing in a reply stay on the client. So the server says explicitly when no incremental sale is left.</summary>
abstract class CallIncrementalSalesBase(CallContext context, string command, IWarehouse<IncrementalSale> sales)
    : CallSessionBinded(context, command)
{
    [JsonProperty(Wire.IncrementalSales.NoneLeft)] public bool NoIncrementalSales { get; set; }

    protected override void OnTerminatedOk()
    {
        if (NoIncrementalSales)
        {
            // Records and warehouse are cleared together, because
            // SalesSystem.RefreshIncrementalSales would refill the warehouse from leftover
            // records. Both are empty before the base method runs.
            DynamicData.IncrementalSales.Clear();
            sales.Clear();
        }
        base.OnTerminatedOk();
    }
}

sealed class CallRefreshIncrementalSales(CallContext context, IWarehouse<IncrementalSale> sales)
    : CallIncrementalSalesBase(context, Wire.IncrementalSales.Refresh, sales);

sealed class CallPurchaseIncrementalSale(CallContext context, IWarehouse<IncrementalSale> sales)
    : CallIncrementalSalesBase(context, Wire.IncrementalSales.Purchase, sales)
{
    public string IncrementalSaleId { set => AddParameter(Wire.IncrementalSales.Id, value); }

    [JsonProperty("characters_created")] public Dictionary<string, string> CharactersCreated { get; set; } = [];

    [JsonProperty("items_created")] public Dictionary<string, string> ItemsCreated { get; set; } = [];
}
