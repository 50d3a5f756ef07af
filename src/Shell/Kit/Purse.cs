/*
 * Builds the top bar's resource counters, each of which polls the user's amount on update and
 * rewrites its label only when that amount has changed.
 */
namespace Gorvash.Shell;

/// <summary>Shows how much the player has of a resource, and updates itself.</summary>
sealed class Purse(string resource) : Component
{
    [Inject] readonly UserController _user = null!;

    Label _label = null!;
    /// <summary>
    /// Null until the first update, so even an amount of 0 counts as a change and gets written.
    /// </summary>
    int? _shown;

    public static Node TopBar() => Panels.Row("TopBar", Place.TopRight(Place.Hug, 72).Inset(Theme.SideMargin, Theme.EndMargin + 12))
        .Holding(Counter("builders"), Counter("wood"), Counter("money"), Counter("gems"));

    protected override void OnUpdate()
    {
        var amount = _user.GetResourceAmount(resource);
        if (amount != _shown) _label.Text = GorvashNumberUtils.ToReadableResource(amount);
        _shown = amount;
    }

    static Node Counter(string resource)
    {
        var purse = new Purse(resource);
        // Sets the purse's label before the purse joins a node, as updates write to it unchecked.
        var amount = Labels.Blank("Amount", Theme.Number, Place.Item(Place.Hug, 48)).As(out purse._label);
        return Panels.Chip(ShellPictures.Of(resource), amount, Place.Item(Place.Hug, 72)).With(purse);
    }
}
