using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A hero's shield charges as one bar in sections, and under it how far the next has recharged.
public sealed class CounterBarWidget : BaseWidget
{
    [Assigned] internal BarFilling Charges = null!, Cooldown = null!;
    [Assigned] internal BatchedWidgetsPool<CounterSeparatorWidget, bool> SeparatorsPool = null!;

    public void SetData(CounterBarUIModel model)
    {
        Charges.Value = BarFilling.Share(model.currentValue, model.totalCounters);
        Cooldown.Value = BarFilling.Share(model.cooldownTimer.currentSeconds, model.cooldownTimer.maxSeconds);
        if (SeparatorsPool.Widgets.Count == model.totalCounters) return;

        SeparatorsPool.DespawnWidgets();
        for (var section = 1; section <= model.totalCounters; section++) SeparatorsPool.SpawnWidget(section == model.totalCounters);
    }
}

/// One section of the bar, with a line at its end unless its model says that it is the last.
sealed class CounterSeparatorWidget : PooledWidget<bool>
{
    [Assigned] internal Node Line = null!;

    public override void RefreshData() => Line.Active = !Model;
}
