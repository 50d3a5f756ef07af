/*
 * Shows a resource amount as an icon beside a readable number: Build creates the nodes and keeps
 * the two that RefreshData later fills from Model.
 */
namespace Gorvash.Shell;

sealed class AmountWidget : PooledWidget<ResourceAmount>
{
    IconWidget _icon = null!;
    Label _amount = null!;

    public static Node Build()
    {
        var widget = new AmountWidget();
        return Panels.Row("Amount", Place.Item(Place.Hug, 60), gap: 8).With(widget).Holding(
            Pictures.Icon(null, 52).As(out widget._icon),
            Labels.Blank("Number", Theme.Head, Place.Item(Place.Hug, 56)).As(out widget._amount));
    }

    public override void RefreshData()
    {
        _icon.Load(ShellPictures.Of(Model.Resource));
        _amount.Text = GorvashNumberUtils.ToReadableResource(Model.Amount);
    }
}
