using System.Numerics;
using SkiaSharp;
using Svg;
using Svg.Skia;

namespace Gorvash.Engine.UI;

/// <summary>
/// A vector picture. It is painted anew for every size it is shown at, so it is sharp in any window.
/// `Paint` draws from (0, 0) at the upper left to `Size`, on any thread.
/// </summary>
public sealed record Sprite(string Name, Vector2 Size, Action<SKCanvas> Paint)
{
    public static readonly Sprite Solid = new("solid", Vector2.One, canvas => canvas.Clear(SKColors.White)) { MaxPixels = 2 };

    /// <summary>The margins that keep their size when the picture is stretched. Without any, it is stretched as a whole.</summary>
    public Edges Border { get; init; }

    /// <summary>How far outlines and shadows are painted beyond the sprite's rectangle, in units.</summary>
    public float Bleed { get; init; }

    /// <summary>Largest width and height at which the sprite is painted, in pixels. Blurred pictures look the same with few.</summary>
    public int MaxPixels { get; init; } = Atlas.PageSize - 2;

    /// <summary>Lets only one thread at a time use the SVG library, which may not be thread-safe.</summary>
    static readonly Lock Reading = new();

    public static Sprite FromSvg(string name, string file) => FromSvg(name, File.ReadAllBytes(file));

    public static Sprite FromSvg(string name, byte[] document)
    {
        using var turn = Reading.EnterScope();

        // By default, the library loads any file or address that a picture names, and pictures can come from a server.
        SvgDocument.ResolveExternalElements = SvgDocument.ResolveExternalImages = ExternalType.None;

        // `svg` owns the picture, so it must not be disposed while the sprite is in use.
        var svg = new SKSvg();
        var bounds = Read(svg, document)?.CullRect ?? throw new InvalidDataException($"{name} is not an SVG picture that can be drawn.");
        return new Sprite(name, new Vector2(bounds.Width, bounds.Height), canvas => canvas.DrawPicture(svg.Picture));
    }

    static SKPicture? Read(SKSvg svg, byte[] document)
    {
        try
        {
            return svg.Load(new MemoryStream(document));
        }
        catch (NullReferenceException)
        {
            // The library throws this if the root element of the XML isn't `svg`.
            return null;
        }
    }

    public bool Equals(Sprite? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}
