/*
 * Writes the bar's current value as text whenever the base bar runs its refresh hook.
 */
using Gorvash.Client.UI;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.MatchView;

public sealed class NumberedFillBarWidget : FillBarWidget
{
    [Assigned] internal Label ValueLabel = null!;

    protected override void OnRefreshInternal() => ValueLabel.Text = GameplayNumberUtils.ToGenericStat(CurrentValue);
}
