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

    Tween? _count;

    /// What it shows, or is counting towards.
    public double SoulsAmount { get; private set; }

    public void RefreshAnimated(double total)
    {
        if (total == SoulsAmount) return;
        _count?.Kill();
        _count = SoulsAmountLabel.DOSouls(SoulsAmount, total, CountSeconds);
        if (total > SoulsAmount) Icon.Punch(.25f, .3f);
        SoulsAmount = total;
    }

    public void AddAnimated(double amount) => RefreshAnimated(SoulsAmount + amount);

    /// Pops the gain, or loss, up beside the counter.
    public void AddFreshNewSouls(double amount) => FreshNewSoulsPool.AddNewSouls(amount);

    protected override void InitializeInternal() => SoulsAmountLabel.Text = GameplayNumberUtils.ToReadableSouls(SoulsAmount);
}
