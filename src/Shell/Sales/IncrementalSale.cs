namespace Gorvash.Workshop.Shell;

/// An offer that costs more with each purchase.
sealed class IncrementalSale(IncrementalSaleDynamicModel data) : IModel
{
    public IncrementalSaleDynamicModel Data => data;

    public string Id => data.Id;

    public bool IsSoldOut => data.TimesPurchased >= data.Limit;
}
