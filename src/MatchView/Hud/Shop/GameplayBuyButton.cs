using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A button with a price in souls. While that can't be paid, a click only shakes the price.
sealed class GameplayBuyButton : GorvashButton
{
    public static readonly Colour NotAffordableColor = Colour.Rgb(0xFF9AA6);

    [Assigned] internal Label CostLabel = null!;
    [Assigned] internal ShakeUIAnimation Refusal = null!;

    bool _canAfford;

    public void SetCost(int cost, bool canAfford)
    {
        _canAfford = canAfford;
        CostLabel.Text = GameplayNumberUtils.ToReadableSouls(cost);
        CostLabel.Colour = canAfford ? Theme.Cream : NotAffordableColor;
    }

    protected override void OnClickInvoke()
    {
        if (_canAfford) base.OnClickInvoke();
        else Refusal.Play();
    }
}
