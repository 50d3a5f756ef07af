namespace Gorvash.Engine.World;

/// A number that changes with time, in a soft line through its keys. Before the first key and after the last it stays.
public sealed class Curve
{
    public static readonly Curve One = new((0, 1));

    readonly (float Time, float Value)[] keys;

    public Curve(params (float Time, float Value)[] keys) => this.keys = Keys.Checked(keys);

    public float Evaluate(float time)
    {
        int i = Keys.Find(keys, time, out float t);
        if (t == 0) return keys[i].Value;

        float span = keys[i + 1].Time - keys[i].Time, u = 1 - t;
        return keys[i].Value * u * u * (1 + 2 * t) + keys[i + 1].Value * t * t * (3 - 2 * t)
            + (Slope(i) * u - Slope(i + 1) * t) * t * u * span;
    }

    /// Level where the line turns round or rests, so that it does not swing past a key.
    float Slope(int i)
    {
        if (i == 0) return Rise(0);
        if (i == keys.Length - 1) return Rise(i - 1);
        float before = Rise(i - 1), after = Rise(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Rise(int i) => (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
}
