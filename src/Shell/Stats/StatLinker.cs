namespace Gorvash.Workshop.Shell;

/// Feeds something of one stat's current value into another's.
abstract class StatLinker(IStat source)
{
    public IStat Stat => source;

    public abstract void ApplyTo(Stat target);

    public abstract void UnApplyFrom(Stat target);
}

sealed class RatioBasedLinker(IStat source, float ratio) : StatLinker(source)
{
    public int Value => (int)(Stat.GetCurrentValue() * ratio);

    public override void ApplyTo(Stat target) => target.Shift(EStatValueType.Modified, Value);

    public override void UnApplyFrom(Stat target) => target.Shift(EStatValueType.Modified, -Value);
}
