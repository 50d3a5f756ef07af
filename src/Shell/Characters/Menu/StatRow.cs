using R3;

namespace Gorvash.Shell;

/// <summary>One stat with its bar. Its buttons repeat while they are held. A stat that only follows another one has no buttons.</summary>
sealed class StatRow : BaseWidget
{
    const float Step = 5;

    [Assigned] internal Label Amount = null!;
    [Assigned] internal BarFilling Bar = null!;
    [Assigned(Optional = true)] internal ButtonRepeatable? Less, More;

    IStat _stat = Stat.NullStat;
    IDisposable? _following;

    /// <summary>Shows a stat. `full` is the value at which the bar is full.</summary>
    public void Show(IStat stat, float full)
    {
        _stat = stat;
        _following?.Dispose();
        _following = stat.SubscribeOnValueChange().Subscribe(value =>
        {
            Amount.Text = $"{value:0}";
            Bar.Value = value / full;
        });
    }

    protected override void SubscribeToEventsInternal()
    {
        if (Less is null || More is null) return;

        On(Less, () => _stat.AddModifier(StatModifierFactory.CreateSubModifier(_stat.Type, "", Step, true, EStatValueType.Modified)));
        On(More, () => _stat.AddModifier(StatModifierFactory.CreateAddModifier(_stat.Type, "", Step, true, EStatValueType.Modified)));
    }

    protected override void DisposeInternal() => _following?.Dispose();
}
