/*
 * Brings the player's sales from the records into the warehouses, buys them, and reports to
 * analytics. Refresh and Purchase each send a call and hand its no-sales flag to TakeIn, which
 * clears the records if needed and rebuilds the warehouse. The rebuild compares the ids with a
 * list saved in the preferences, so that only newly assigned sales are reported. FunnelSystem
 * supplies the label for purchase events.
 */
namespace Gorvash.Shell;

sealed record FunnelSettings(string[] FunnelNames);

/// <summary>The label under which analytics files a player's purchases. The server picks it, by its index.</summary>
sealed class FunnelSystem(FunnelSettings settings, UserModel user)
{
    /// <summary>
    /// With three names, indexes 0 to 2 are valid, while -1 or 3 means no funnel and an empty
    /// label.
    /// </summary>
    public bool HasFunnel => user.Funnel >= 0 && user.Funnel < settings.FunnelNames.Length;

    public string FunnelId => HasFunnel ? settings.FunnelNames[user.Funnel] : "";
}

/// <summary>Keeps the sales' warehouse in step with the player's records, and buys from it.</summary>
sealed class SalesSystem(
    IWarehouse<Sale> sales,
    IWarehouse<IncrementalSale> incrementalSales,
    IGameDynamicModel records,
    CallFactory callFactory,
    FunnelSystem funnel,
    Preferences preferences,
    IAnalyticsProvider analytics)
{
    public enum EError { NONE, SERVER_ERROR }

    /// <summary>The ids of the current sales, which have all been reported to analytics.</summary>
    static readonly Setting<string> CurrentSale = new("CURRENT_SALE", "");

    /// <summary>
    /// Only Purchase sets this. Refresh records its outcome in LastServerErrorCode alone.
    /// </summary>
    public EError LastOperationError { get; private set; }

    public int LastServerErrorCode { get; private set; }

    /// <summary>Replaces all `Sale` objects with new ones, made from the player's records.</summary>
    public void RefreshWarehouses()
    {
        sales.Clear();
        foreach (var (id, record) in records.Sales)
        {
            var sale = new Sale(record);
            sales.Register(id, sale);
            AssignSale(sale);
        }

        // Saved only after the loop, since AssignSale compares with the previous list. With "a b"
        // saved and records b and c, only c is reported, and "b c" is saved. Ids mustn't contain
        // spaces, which separate them here.
        preferences.Set(CurrentSale, string.Join(' ', records.Sales.Keys));
        // InApp is null until this has run, so prices and contents can't be read in the loop
        // above.
        sales.ResolveAllReferences();
    }

    public void RefreshIncrementalSales() => incrementalSales.Fill(records.IncrementalSales, data => new IncrementalSale(data));

    public void Refresh(Action? onSuccess = null, Action? onFailure = null)
    {
        callFactory.Send<CallRefreshSales>(onOk: End, onFail: End);

        void End(CallRefreshSales call)
        {
            LastServerErrorCode = call.ErrorCode;
            // The warehouse is rebuilt before the callback, which can therefore read the new
            // sales.
            if (call.Succeeded) TakeIn(call.NoSales);
            (call.Succeeded ? onSuccess : onFailure)?.Invoke();
        }
    }

    public void Purchase(string id, Action<CallPurchaseSale>? onSuccess = null, Action? onFailure = null)
    {
        // An unknown id fails at once without a call, and leaves the last error and code as they
        // were.
        if (sales.Find(id) is not { } sale)
        {
            onFailure?.Invoke();
            return;
        }

        LastOperationError = EError.NONE;
        LastServerErrorCode = 0;
        callFactory.Send<CallPurchaseSale>(call => call.SaleId = sale.Id, OnOk, OnFail);

        void OnOk(CallPurchaseSale call)
        {
            TakeIn(call.NoSales);
            LastOperationError = EError.NONE;
            // TakeIn has replaced the warehouse's objects by now, so the report uses the sale
            // captured before the call, with its pack still attached.
            ReportPurchase(sale);
            onSuccess?.Invoke(call);
        }

        void OnFail(CallPurchaseSale call)
        {
            LastServerErrorCode = call.ErrorCode;
            var error = LastOperationError = EError.SERVER_ERROR;
            analytics.SendEvent(new ErrorEvent($"SALE_ERROR_{error}", ESeverity.Error, $"Failed to purchase sale with error {error}"));
            onFailure?.Invoke();
        }
    }

    void TakeIn(bool noSales)
    {
        // Sales missing in a reply stay in the records, so only this explicit flag can empty them.
        if (noSales) records.Sales.Clear();
        RefreshWarehouses();
    }

    void AssignSale(Sale sale)
    {
        if (!preferences.Get(CurrentSale).Split(' ').Contains(sale.Id))
            analytics.SendEvent(new DesignEvent(sale.Id, Categories: ["Sales", "Assigned"]));
    }

    void ReportPurchase(Sale sale)
    {
        // Without a resolved pack the kind is empty, the price is 0 and no resource events follow.
        var kind = sale.InApp?.code ?? "";
        var product = sale.InAppId;
        analytics.SendEvent(new BusinessEvent(kind, product, sale.Price, $"${sale.Price}", "USD", "SALE"));
        analytics.SendEvent(new DesignEvent(sale.Id, Categories: ["Sales", funnel.FunnelId, "Purchased"]));
        foreach (var (resource, amount) in sale.Contents)
            analytics.SendEvent(new ResourceEvent(ResourceEvent.EType.Addition, kind, product, amount, resource));
    }
}
