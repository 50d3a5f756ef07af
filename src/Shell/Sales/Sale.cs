namespace Gorvash.Shell;

/// <summary>A store pack that is on offer to this player for a while.</summary>
sealed class Sale(SaleDynamicModel data) : IModel
{
    public SaleDynamicModel Data => data;

    /// <summary>Set by the warehouse.</summary>
    public InAppStaticModel? InApp { get; set; }

    public string Id => data.Id;
    public string InAppId => data.InApp;
    public int StartTime => data.StartTime;
    public int EndTime => data.EndTime;
    public float Price => InApp?.pseudoprice ?? 0;

    public IEnumerable<ResourceAmount> Contents => Enumerable.Range(0, InApp?.GetResourcesCount() ?? 0)
        .Select(index => new ResourceAmount(InApp!.GetResourceType(index) ?? "", InApp.GetResourceAmount(index)));

    public bool IsWarehouseFilled(string resource) => InApp?.IsWarehouseFilled(resource) ?? false;
}

sealed class SalesWarehouse(IGameStaticModel staticModel) : DataWarehouse<Sale>
{
    public override bool ResolveReferences(Sale sale) =>
        sale.InAppId == "" || (sale.InApp = staticModel.GetInApp(sale.InAppId)) is not null;
}

/// <summary>An offer that costs more with each purchase.</summary>
sealed class IncrementalSale(IncrementalSaleDynamicModel data) : IModel
{
    public IncrementalSaleDynamicModel Data => data;

    public string Id => data.Id;

    public bool IsSoldOut => data.TimesPurchased >= data.Limit;
}
