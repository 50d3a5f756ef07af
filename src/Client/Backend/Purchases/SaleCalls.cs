using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client.Backend;

public sealed class CallRefreshSales(CallContext context, PlayerModels models) : CallWithData(context, models, "Sales/Refresh")
{
    [JsonProperty("noSales")] public bool NoSales { get; set; }
}

public sealed class CallPurchaseSale(CallContext context, PlayerModels models) : CallWithData(context, models, "Sales/Purchase")
{
    public string SaleId { set => AddParameter("saleId", value); }

    [JsonProperty("noSales")] public bool NoSales { get; set; }

    [JsonProperty("prizes")] public GachaPrizesModel[] Prizes { get; set; } = [];
}

/// What is absent from a reply stays as it was, so the server says outright when no incremental sale is left.
public abstract class CallIncrementalSalesBase(CallContext context, PlayerModels models, string command)
    : CallWithData(context, models, command)
{
    [JsonProperty("noIncrementalSales")] public bool NoIncrementalSales { get; set; }

    protected override void OnTerminatedOk()
    {
        if (NoIncrementalSales) DynamicData.IncrementalSales.Clear();
        base.OnTerminatedOk();
    }
}

public sealed class CallRefreshIncrementalSales(CallContext context, PlayerModels models)
    : CallIncrementalSalesBase(context, models, "IncrementalSales/Refresh");

public sealed class CallPurchaseIncrementalSale(CallContext context, PlayerModels models)
    : CallIncrementalSalesBase(context, models, "IncrementalSales/Purchase")
{
    public string IncrementalSaleId { set => AddParameter("incrementalSaleId", value); }

    [JsonProperty("characters_created")] public Dictionary<string, string> CharactersCreated { get; set; } = [];

    [JsonProperty("items_created")] public Dictionary<string, string> ItemsCreated { get; set; } = [];
}
