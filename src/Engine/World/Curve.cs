namespace Gorvash.Engine.World;

/// <summary>
/// A number that changes over time, along a smooth curve through its keys. It is constant before the first and after the last.
/// </summary>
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

    /// <summary>
    /// Returns the slope at a key. It is 0 where the curve changes direction or is level, so that it doesn't overshoot the key.
    /// </summary>
    float Slope(int i)
    {
        if (i == 0) return Rise(0);
        if (i == _keys.Length - 1) return Rise(i - 1);
        float before = Rise(i - 1), after = Rise(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Rise(int i) => (_keys[i + 1].Value - _keys[i].Value) / (_keys[i + 1].Time - _keys[i].Time);
}

/// <summary>A colour that changes with time, evenly from key to key.</summary>
public sealed class Gradient
{
    readonly (float Time, Colour Value)[] _keys;

    public Gradient(params (float Time, Colour Value)[] keys) => _keys = Keys.Checked(keys);

    public static implicit operator Gradient(Colour colour) => new((0, colour));

    /// <summary>Creates a gradient that keeps its colour for a share of the time, and then fades out.</summary>
    public static Gradient Fading(Colour colour, float stays = 0.5f) => new((stays, colour), (1, colour.WithAlpha(0)));

    public Colour Evaluate(float time)
    {
        int i = Keys.Find(_keys, time, out float t);
        return t == 0 ? _keys[i].Value : Colour.Lerp(_keys[i].Value, _keys[i + 1].Value, t);
    }
}

/// <summary>What curves and gradients have in common.</summary>
static class Keys
{
    public static (float Time, T Value)[] Checked<T>((float Time, T Value)[] keys) =>
        keys.Length > 0 && keys.Zip(keys.Skip(1)).All(pair => pair.First.Time < pair.Second.Time)
            ? keys
            : throw new ArgumentException("Give at least one key, and each later than the one before.", nameof(keys));

    /// <summary>
    /// Returns the index of the last key that has been reached. `share` is how far `time` is on the way to the next key, from 0 to 1.
    /// </summary>
    public static int Find<T>((float Time, T Value)[] keys, float time, out float share)
    {
        int i = 0;
        while (i + 1 < keys.Length && keys[i + 1].Time <= time) i++;
        share = i + 1 < keys.Length && time > keys[i].Time ? (time - keys[i].Time) / (keys[i + 1].Time - keys[i].Time) : 0;
        return i;
    }
}
