using R3;

namespace Gorvash.Shell;

/// A button for each of the player's sales, and one for an offer that grows dearer. What has been bought stays until the menu closes.
sealed class ExampleSalesMenu : ShellMenu
{
    [Inject] readonly SalesSystem _salesSystem = null!;
    [Inject] readonly IWarehouse<Sale> _sales = null!;
    [Inject] readonly IMessageBus _bus = null!;

    readonly BatchedWidgetsPool<SaleButton, Sale> _buttons = new(SaleButton.Build);

    IncrementalSaleWidget _incremental = null!;
    Node _soldOut = null!;

    protected override bool Slides => true;

    public static Node Build()
    {
        var menu = new ExampleSalesMenu();
        return ShellFrames.Screen(menu, "SHELL_SALES",
            Panels.Row("Sales", Place.At(48, 176, 1362, 776), Theme.GapBetweenCards).With(menu._buttons),
            Labels.Sentence("SoldOut", Place.At(48, 176, 1362, 776), style: Theme.Message, key: "SHELL_NO_SALES").As(out menu._soldOut),
            IncrementalSaleWidget.Build(Place.At(1434, 176, SaleButton.Width, SaleButton.Height)).As(out menu._incremental),
            Labels.Sentence("Note", Place.At(48, 984, 1824, 48), key: "SHELL_SALES_NOTE"));
    }

    protected override void PreShow()
    {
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
        Keep(Disposable.Create(() => _bus.UnSubscribe<SaleButton.SaleCompletedEvent>(OnSaleCompleted)));
    }

    protected override void Refresh()
    {
        _buttons.SpawnWidgets([.. _sales.ExceptBy(_buttons.Widgets.Select(button => button.Model.Id), sale => sale.Id)]);
        _soldOut.Active = _buttons.Widgets.Count == 0;
        _incremental.Refresh();
    }

    void OnSaleCompleted(SaleButton.SaleCompletedEvent completed) => Refresh();
}
