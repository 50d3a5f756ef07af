/*
 * Shows one sale as a card and buys it at a click. RefreshData fills the card from Model and makes
 * it ready for use again. The click goes to SalesSystem.Purchase, and either outcome ends in
 * Complete, which marks the card and notifies the bus, where ExampleSalesMenu listens in order to
 * refresh.
 */
namespace Gorvash.Shell;

sealed class SaleButton : PooledWidget<Sale>
{
    /// <summary>
    /// Carries no data and is sent after failures too, so a listener must look up for itself what
    /// has changed.
    /// </summary>
    public readonly record struct SaleCompletedEvent : IMessageBusEvent;

    public const float Width = 438, Height = 776;

    [Inject] readonly SalesSystem _sales = null!;
    [Inject] readonly IMessageBus _bus = null!;
    [Inject] readonly Texts _texts = null!;

    readonly BatchedWidgetsPool<AmountWidget, ResourceAmount> _contents = new(AmountWidget.Build);

    IconWidget _picture = null!;
    Label _name = null!, _id = null!, _words = null!;
    GorvashButton _button = null!;

    public static Node Build()
    {
        var sale = new SaleButton();
        return Panels.Plate("Sale", Theme.Berry, Place.Item(Width, Height)).With(sale).Holding(
            Cards.Showcase(Place.At(20, 20, Width - 40, 502), Theme.PrizeBlue,
                Pictures.Named(null, Place.TopCentre(260, 260).Inset(0, 20)).As(out sale._picture),
                Panels.Column("Contents", Place.Bottom(220), gap: 4, Align.Centre).With(sale._contents)),
            Labels.Blank("Name", Theme.Head, Place.At(16, 526, Width - 32, 60)).As(out sale._name),
            Labels.Blank("Id", Theme.Small, Place.At(16, 586, Width - 32, 36), colour: Theme.Prose).As(out sale._id),
            ShellFrames.Button("Buy", Theme.Mint, Place.At(20, 640, Width - 40, 112), null, out sale._words).As(out sale._button));
    }

    public override void RefreshData()
    {
        Node.Name = Model.Id;
        _name.Text = _texts.Get($"SHELL_{Model.Id}");
        _id.Text = Model.Id;
        _picture.Load(Model.InApp?.icon);
        _contents.Show(Model.Contents);
        // The words and the enabled state undo what Complete left on this pooled widget when it
        // showed an earlier sale.
        _words.Text = _texts.Get("SHELL_TAKE");
        _button.Interactable = true;
    }

    protected override void SubscribeToEventsInternal() => On(_button, () =>
    {
        // When the answer comes, the menu may have been closed and opened again, and this button may show another sale.
        var sale = Model;
        // If the warehouse no longer has the sale, Purchase fails on the spot, and Complete runs
        // before this line returns.
        _sales.Purchase(sale.Id, _ => Complete(sale, Theme.Violet, "SHELL_TAKEN"), () => Complete(sale, Theme.Off, "SHELL_FAILED"));
    });

    void Complete(Sale sale, Sprite face, string textKey)
    {
        // Ids are compared, not objects, because a purchase rebuilds the warehouse with new Sale
        // objects.
        if (Model.Id == sale.Id)
        {
            _button.DisabledFace = face;
            _button.Interactable = false;
            _words.Text = _texts.Get(textKey);
        }

        // This stands outside the condition, since the menu has to refresh even when this card
        // shows another sale by now.
        _bus.Notify(new SaleCompletedEvent());
    }
}
