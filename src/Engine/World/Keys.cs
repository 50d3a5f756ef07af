namespace Gorvash.Engine.World;

/// What curves and gradients have in common.
static class Keys
{
    public static (float Time, T Value)[] Checked<T>((float Time, T Value)[] keys) =>
        keys.Length > 0 && keys.Zip(keys.Skip(1)).All(pair => pair.First.Time < pair.Second.Time)
            ? keys
            : throw new ArgumentException("Give at least one key, and each later than the one before.", nameof(keys));

    /// The last key that has been reached, and the share of the way from it to the next.
    public static int Find<T>((float Time, T Value)[] keys, float time, out float share)
    {
        int i = 0;
        while (i + 1 < keys.Length && keys[i + 1].Time <= time) i++;
        share = i + 1 < keys.Length && time > keys[i].Time ? (time - keys[i].Time) / (keys[i + 1].Time - keys[i].Time) : 0;
        return i;
    }
}
