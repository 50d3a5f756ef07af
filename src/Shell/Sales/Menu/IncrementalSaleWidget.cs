/*
 * Shows the first incremental sale with its prize, price and remaining purchases, and sends the
 * call that buys it. AskServer requests fresh data, while Refresh redraws from the records that
 * are already on the client. The widget doesn't change the purchase count itself, so a new count
 * shows only at a Refresh after the records have changed.
 */
namespace Gorvash.Shell;

/// <summary>The first of the player's incremental sales.</summary>
sealed class IncrementalSaleWidget : BaseWidget
{
    [Inject] readonly SalesSystem _salesSystem = null!;
    [Inject] readonly IWarehouse<IncrementalSale> _sales = null!;
    [Inject] readonly UserController _user = null!;
    [Inject] readonly CallFactory _calls = null!;
    [Inject] readonly Texts _texts = null!;

    AmountWidget _amount = null!;
    IconWidget _picture = null!;
    Label _name = null!, _left = null!, _price = null!;
    GorvashButton _button = null!;

    public static Node Build(Place place)
    {
        var widget = new IncrementalSaleWidget();
        return Panels.Plate("Incremental", Theme.Panel, place).With(widget).Holding(
            Cards.Showcase(Place.At(20, 20, SaleButton.Width - 40, 502), Theme.PrizeAmber,
                Pictures.Named(null, Place.TopCentre(250, 250).Inset(0, 25)).As(out widget._picture),
                Panels.Row("Contents", Place.Bottom(220)).Holding(AmountWidget.Build().As(out widget._amount))),
            Labels.Blank("Name", Theme.Head, Place.At(16, 526, SaleButton.Width - 32, 60)).As(out widget._name),
            Labels.Blank("Left", Theme.Small, Place.At(16, 586, SaleButton.Width - 32, 36), colour: Theme.Prose).As(out widget._left),
            ShellFrames.Button("Buy", Theme.Mint, Place.At(20, 640, SaleButton.Width - 40, 112), "gems", out widget._price)
                .As(out widget._button));
    }

    public void AskServer() => _calls.Send<CallRefreshIncrementalSales>();

    public void Refresh()
    {
        // The warehouse is refilled from the records first, as all that follows reads from it.
        _salesSystem.RefreshIncrementalSales();
        // Hiding comes before the early return: without a sale the labels keep their old texts,
        // but out of sight.
        Node.Active = _sales.Any();
        if (_sales.FirstOrDefault() is not { Data: var data } sale) return;

        _picture.Load(ShellPictures.Of(data.Prize));
        _amount.SetData(new ResourceAmount(data.Prize, data.Amount));
        _name.Text = _texts.Get($"SHELL_{data.Id}");
        // With a limit of 5 and 2 purchases, 3 are left.
        _left.Text = _texts.Get("SHELL_LEFT", data.Limit - data.TimesPurchased);
        _price.Text = $"{data.NextPrice}";
        _button.Interactable = !sale.IsSoldOut && _user.GetResourceAmount(data.Resource) >= data.NextPrice;
    }

    /// <summary>
    /// The id is looked up at the click, not when subscribing, so it belongs to the sale that is
    /// first by then. First needs a sale to exist, and Refresh hides the widget when it finds none.
    /// </summary>
    protected override void SubscribeToEventsInternal() =>
        On(_button, () => _calls.Send<CallPurchaseIncrementalSale>(call => call.IncrementalSaleId = _sales.First().Id));
}
