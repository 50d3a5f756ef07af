namespace Gorvash.Engine.World;

/// A colour that changes with time, evenly from key to key.
public sealed class Gradient
{
    readonly (float Time, Colour Value)[] _keys;

    public Gradient(params (float Time, Colour Value)[] keys) => _keys = Keys.Checked(keys);

    public static implicit operator Gradient(Colour colour) => new((0, colour));

    /// Stays for a share of the time, then fades away.
    public static Gradient Fading(Colour colour, float stays = 0.5f) => new((stays, colour), (1, colour.WithAlpha(0)));

    public Colour Evaluate(float time)
    {
        int i = Keys.Find(_keys, time, out float t);
        return t == 0 ? _keys[i].Value : Colour.Lerp(_keys[i].Value, _keys[i + 1].Value, t);
    }
}
