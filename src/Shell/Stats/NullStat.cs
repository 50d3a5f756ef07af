using R3;

namespace Gorvash.Workshop.Shell;

/// Always 0, whatever is done to it.
sealed class NullStat : IStat
{
    public StatType Type => StatType.NONE;

    public float GetValue(EStatValueType layer) => 0;
    public float GetBaseValue() => 0;
    public float GetCurrentValue() => 0;

    public void AddModifier(StatModifier? modifier) { }
    public void DeleteModifier(StatModifier modifier) { }
    public void ClearModifiers() { }

    public Observable<float> Where(Func<float, bool> predicate) => Observable.Empty<float>();
    public Observable<float> SubscribeOnValueChange() => Observable.Empty<float>();
    public Observable<float> OnValueDecreased() => Observable.Empty<float>();
}
