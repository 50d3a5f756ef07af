using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

public sealed class SoulsCounterWidget : BaseWidget
{
    const float CountSeconds = .15f;

    [Assigned] internal Label SoulsAmountLabel = null!;
    [Assigned] internal Node Icon = null!;
    [Assigned] internal FreshNewSoulsPool FreshNewSoulsPool = null!;

    double _soulsAmount;
    Tween? _count;

    public void RefreshAnimated(double total)
    {
        if (total == _soulsAmount) return;
        _count?.Kill();
        _count = SoulsAmountLabel.DOSouls(_soulsAmount, total, CountSeconds);
        if (total > _soulsAmount) Icon.Punch(.25f, .3f);
        _soulsAmount = total;
    }

    public void AddAnimated(double amount) => RefreshAnimated(_soulsAmount + amount);

    /// Pops the gain, or loss, up beside the counter.
    public void AddFreshNewSouls(double amount) => FreshNewSoulsPool.AddNewSouls(amount);

    protected override void InitializeInternal() => SoulsAmountLabel.Text = GameplayNumberUtils.ToReadableSouls(_soulsAmount);
}
