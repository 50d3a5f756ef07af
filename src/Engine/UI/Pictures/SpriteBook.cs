using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.UI;

/// <summary>The SVG files anywhere under content/pictures, by file name. A missing one shows as a pink disc.</summary>
public sealed class SpriteBook : Catalogue<Sprite>
{
    static readonly Sprite Placeholder = new("missing", new Vector2(64), canvas =>
    {
        using var paint = new SKPaint { Color = SKColors.HotPink, IsAntialias = true };
        canvas.DrawCircle(32, 32, 26, paint);
    });

    readonly Dictionary<(Sprite, int), Sprite> _softened = [];
    readonly List<Lazy<Sprite>> _pictures = [];

    public SpriteBook(ContentFiles files) : base("picture", () => Placeholder)
    {
        var folder = files.PathOf("pictures");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories) : [])
        {
            var name = Path.GetFileNameWithoutExtension(file);
            var picture = new Lazy<Sprite>(() => Read(name, file));
            _pictures.Add(picture);
            Add(name, () => picture.Value);
        }
    }

    /// <summary>Reads all pictures in the background. Otherwise each is read when first shown, which takes a few milliseconds.</summary>
    public void Prepare() => Task.Run(() => _pictures.ForEach(picture => _ = picture.Value));

    /// <summary>
    /// Returns a copy of the sprite that is painted with at most `maxPixels` along a side.
    /// For equal arguments it is always the same copy, so that it is painted only once.
    /// </summary>
    public Sprite Softened(Sprite sprite, int maxPixels) => _softened.TryGetValue((sprite, maxPixels), out var known)
        ? known
        : _softened[(sprite, maxPixels)] = sprite with { MaxPixels = maxPixels };

    static Sprite Read(string name, string file)
    {
        try
        {
            return Sprite.FromSvg(name, file);
        }
        catch (Exception error) when (error is IOException or InvalidDataException or System.Xml.XmlException)
        {
            Log.Error($"Can't read '{file}', so a placeholder stands in for it: {error.Message}");
            return Placeholder;
        }
    }
}
