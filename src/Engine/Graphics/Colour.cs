using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;
using System.Runtime.Intrinsics;

namespace Gorvash.Engine;

/// <summary>Red, green, blue and opacity, each from 0 to 1. The numbers are the same as in a picture file (sRGB).</summary>
public readonly record struct Colour(float R, float G, float B, float A = 1)
{
    public static Colour White => new(1, 1, 1);
    public static Colour Black => new(0, 0, 0);
    public static Colour Clear => new(0, 0, 0, 0);

    public static Colour Rgb(uint rgb, float alpha = 1) =>
        new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, alpha);

    public static Colour Hex(string text) =>
        TryParse(text, out var colour) ? colour : throw new FormatException($"'{text}' is no colour. Write #rrggbb or #rrggbbaa.");

    public static bool TryParse(ReadOnlySpan<char> text, out Colour colour)
    {
        colour = default;
        var digits = text.TrimStart('#');
        if (digits.Length is not (6 or 8) || !uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var value)) return false;

        colour = digits.Length == 6 ? Rgb(value) : Rgb(value >> 8, (value & 255) / 255f);
        return true;
    }

    public static Colour Lerp(Colour from, Colour to, float t) => From(Vector4.Lerp(from.ToVector4(), to.ToVector4(), t));

    public static Colour From(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    public static Colour operator *(Colour a, Colour b) => From(a.ToVector4() * b.ToVector4());

    /// <summary>Makes the colour darker or brighter. The opacity stays the same.</summary>
    public static Colour operator *(Colour colour, float factor) => new(colour.R * factor, colour.G * factor, colour.B * factor, colour.A);

    public Colour WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 ToVector4() => new(R, G, B, A);

    /// <summary>Returns the colour as the graphics card reads it, with red in the lowest byte.</summary>
    internal uint ToBytes()
    {
        var bytes = Vector4.ClampNative(ToVector4(), Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)Vector128.Dot(Vector128.ConvertToInt32Native(bytes.AsVector128()), Vector128.Create(1, 1 << 8, 1 << 16, 1 << 24));
    }

    public override string ToString() => $"#{BinaryPrimitives.ReverseEndianness(ToBytes()):x8}";
}
