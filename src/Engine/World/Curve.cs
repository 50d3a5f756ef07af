namespace Gorvash.Engine.World;

/// A number that changes with time, in a soft line through its keys. Before the first key and after the last it stays.
public sealed class Curve
{
    public static readonly Curve One = new((0, 1));

    readonly (float Time, float Value)[] _keys;

    public Curve(params (float Time, float Value)[] keys) => _keys = Keys.Checked(keys);

    public float Evaluate(float time)
    {
        int i = Keys.Find(_keys, time, out float t);
        if (t == 0) return _keys[i].Value;

        float span = _keys[i + 1].Time - _keys[i].Time, u = 1 - t;
        return _keys[i].Value * u * u * (1 + 2 * t) + _keys[i + 1].Value * t * t * (3 - 2 * t)
            + (Slope(i) * u - Slope(i + 1) * t) * t * u * span;
    }

    /// Level where the line turns round or rests, so that it does not swing past a key.
    float Slope(int i)
    {
        if (i == 0) return Rise(0);
        if (i == _keys.Length - 1) return Rise(i - 1);
        float before = Rise(i - 1), after = Rise(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Rise(int i) => (_keys[i + 1].Value - _keys[i].Value) / (_keys[i + 1].Time - _keys[i].Time);
}
