using System.Numerics;

namespace Gorvash.Shelf;

/// <summary>How far apart two colours are. Their alpha doesn't count.</summary>
public static class ColourDistances
{
    static readonly Vector3 D65White = new(95.047f, 100, 108.883f);

    /// <summary>The differences in red, green and blue, each from 0 to 255, added up.</summary>
    public static int Distance(this Colour first, Colour second) =>
        Steps(first.R, second.R) + Steps(first.G, second.G) + Steps(first.B, second.B);

    /// <summary>The difference as the eye sees it (CIE94 with the weights for graphic arts). It is 100 from black to white.</summary>
    public static float ColorDistance(this Colour first, Colour second)
    {
        var (one, other) = (XYZToCIE_LAB(RGBToXYZ(first)), XYZToCIE_LAB(RGBToXYZ(second)));
        var firstChroma = float.Hypot(one.Y, one.Z);
        var lightness = MathF.Abs(other.X - one.X);
        var chroma = MathF.Abs(float.Hypot(other.Y, other.Z) - firstChroma);
        var whole = Vector3.Distance(one, other);

        var hasHue = MathF.Sqrt(whole) > MathF.Sqrt(lightness) + MathF.Sqrt(chroma);
        var hue = hasHue ? MathF.Sqrt(whole * whole - lightness * lightness - chroma * chroma) : 0;
        return new Vector3(lightness, chroma / (1 + .045f * firstChroma), hue / (1 + .015f * firstChroma)).Length();
    }

    static int Steps(float from, float to) => (int)(MathF.Abs(to - from) * 255);

    static Vector3 RGBToXYZ(Colour colour)
    {
        static float Linear(float part) => part > .04045f ? MathF.Pow((part + .055f) / 1.055f, 2.4f) : part / 12.92f;

        return 100 * (Linear(colour.R) * new Vector3(.4124f, .2126f, .0193f)
            + Linear(colour.G) * new Vector3(.3576f, .7152f, .1192f)
            + Linear(colour.B) * new Vector3(.1805f, .0722f, .9505f));
    }

    static Vector3 XYZToCIE_LAB(Vector3 xyz)
    {
        static float Felt(float share) => share > .008856f ? MathF.Cbrt(share) : 7.787f * share + 16 / 116f;

        var shares = xyz / D65White;
        var (x, y, z) = (Felt(shares.X), Felt(shares.Y), Felt(shares.Z));
        return new(116 * y - 16, 500 * (x - y), 200 * (y - z));
    }
}
