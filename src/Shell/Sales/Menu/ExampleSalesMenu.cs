/*
 * Puts the sales, the incremental offer and the wood exchange on one screen. Build lays out the
 * nodes, PreShow empties the button pool, and PostShow asks the server for both kinds of sales.
 * Refresh adds buttons for sales that don't have one yet and updates the rest. It also runs after
 * an exchange and whenever a SaleButton reports that a purchase has ended.
 */
using R3;

namespace Gorvash.Shell;

/// <summary>
/// A button for each of the player's sales, one for an offer that grows dearer, and one that turns gems into wood.
/// What has been bought stays until the menu closes.
/// </summary>
sealed class ExampleSalesMenu : ShellMenu
{
    const string Wood = "wood", Gems = "gems";
    const int WoodAtOnce = 100;

    [Inject] readonly SalesSystem _salesSystem = null!;
    [Inject] readonly PlayerResourcesService _purse = null!;
    [Inject] readonly IWarehouse<Sale> _sales = null!;
    [Inject] readonly IMessageBus _bus = null!;

    readonly BatchedWidgetsPool<SaleButton, Sale> _buttons = new(SaleButton.Build);

    IncrementalSaleWidget _incremental = null!;
    Node _soldOut = null!;
    GorvashButton _exchange = null!;
    Label _rate = null!;

    protected override bool Slides => true;

    /// <summary>How much wood is sold at once: never more than there is room for.</summary>
    int WoodOnOffer => (int)Math.Clamp(_purse.GetCurrentCapacity(Wood), 0, WoodAtOnce);

    public static Node Build()
    {
        var menu = new ExampleSalesMenu();
        return ShellFrames.Screen(menu, "SHELL_SALES",
            Panels.Row("Sales", Place.At(48, 176, 1362, 776), Theme.GapBetweenCards).With(menu._buttons),
            Labels.Sentence("SoldOut", Place.At(48, 176, 1362, 776), style: Theme.Message, key: "SHELL_NO_SALES").As(out menu._soldOut),
            IncrementalSaleWidget.Build(Place.At(1434, 176, SaleButton.Width, SaleButton.Height)).As(out menu._incremental),
            Labels.Sentence("Note", Place.At(48, 984, 1362, 48), key: "SHELL_SALES_NOTE"),
            ShellFrames.Button("Exchange", Theme.Violet, Place.At(1434, 972, SaleButton.Width, 96), Wood, out menu._rate)
                .As(out menu._exchange));
    }

    protected override void PreShow()
    {
        // Refresh only adds buttons, so those of the last showing, bought ones included, must be
        // removed here.
        _buttons.DespawnWidgets();
        base.PreShow();
    }

    protected override void PostShow()
    {
        _salesSystem.Refresh();
        _incremental.AskServer();
    }

    protected override void SubscribeToEventsInternal()
    {
        _bus.Subscribe<SaleButton.SaleCompletedEvent>(OnSaleCompleted);
        On(_exchange, () =>
        {
            // The amount is worked out at the click: with room for 30 wood, 30 is bought and not
            // 100.
            _purse.ConvertPlayerResource(Gems, Wood, WoodOnOffer);
            Refresh();
        });
        Keep(Disposable.Create(() => _bus.UnSubscribe<SaleButton.SaleCompletedEvent>(OnSaleCompleted)));
    }

    protected override void Refresh()
    {
        // Ids are compared because SalesSystem replaces the Sale objects on a rebuild. With
        // buttons for A and B and a warehouse of B and C, only C is spawned, and A stays on show.
        _buttons.SpawnWidgets([.. _sales.ExceptBy(_buttons.Widgets.Select(button => button.Model.Id), sale => sale.Id)]);
        // This counts buttons, not sales, so a bought card still on show keeps the message hidden.
        _soldOut.Active = _buttons.Widgets.Count == 0;
        _incremental.Refresh();

        var price = _purse.ConvertToPremiumResource(Wood, WoodOnOffer);
        _rate.Text = Texts.Get("SHELL_EXCHANGE", WoodOnOffer, price);
        // Fullness is tested apart from the price, since a full store brings the amount on offer
        // down to 0.
        _exchange.Interactable = !_purse.IsFull(Wood) && _purse.CanAfford(Gems, price);
    }

    void OnSaleCompleted(SaleButton.SaleCompletedEvent completed) => Refresh();
}
