using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public sealed class NumberedFillBarWidget : FillBarWidget
{
    [Assigned] internal Label ValueLabel = null!;

    protected override void OnRefreshInternal() => ValueLabel.SetWhole(CurrentValue);
}
