using System.Numerics;
using SkiaSharp;

namespace Gorvash.Engine.UI;

/// <summary>
/// Every sprite and letter on the screen, painted at its size in pixels and packed into a few large pages,
/// so that a whole screen is drawn from one texture.
/// </summary>
sealed class Atlas : IDisposable
{
    public const int PageSize = 2048;

    /// <summary>
    /// The limit in a window of 1920 x 1080; in a larger one it is higher. All screens of an evening take nine pages there, and twice as many
    /// at twice the size. Starting over paints the whole screen again, which takes as long as several pictures, so it must be rare. A page
    /// takes 16 MB on the graphics card.
    /// </summary>
    public const int PagesBeforeStartingOver = 12;

    /// <summary>
    /// Height in pixels up to which pictures share pages with the letters. Higher ones go on other pages.
    /// Icons and letters then stay together, and each change of page costs a draw call.
    /// </summary>
    const int HighestSmall = 300;

    /// <summary>Letters painted for one picture of the window while the others can wait. They take about a millisecond.</summary>
    const int GlyphsPerPicture = 16;

    readonly Dictionary<(Sprite, int, int), Region> _sprites = [];
    readonly Dictionary<(Sprite, int, int), Lazy<SKBitmap>> _underway = [];
    readonly Dictionary<GlyphKey, GlyphPicture> _glyphs = [];
    readonly List<Shelf> _shelves = [];
    (int Page, int Used) _small, _large;
    int _page, _pageLimit, _glyphsPainted;
    bool _hasStartedOver;
    float _scale;

    /// <summary>Bitmaps that are painted but not uploaded to the graphics card yet. Each has a transparent margin of one pixel.</summary>
    public List<(int Page, int X, int Y, SKBitmap Pixels)> Fresh { get; } = [];

    /// <summary>Called before each picture. Empties the atlas if the window's size has changed or old screens have filled it.</summary>
    public void Prepare(float scale)
    {
        _glyphsPainted = 0;

        // After starting over, the atlas holds only what is in use. The limit grows with that, or each picture would start over.
        if (_hasStartedOver) _pageLimit = Math.Max((int)(PagesBeforeStartingOver * MathF.Max(1, scale)), _page + 2);
        _hasStartedOver = scale != _scale || _page >= _pageLimit;
        if (!_hasStartedOver) return;

        _scale = scale;
        _page = 0;
        _small = (Page: 0, Used: 0);
        _large = (Page: 0, Used: PageSize);
        _sprites.Clear();
        _underway.Clear();
        _glyphs.Clear();
        _shelves.Clear();
        ForgetFresh();
    }

    public void ForgetFresh()
    {
        foreach (var fresh in Fresh) fresh.Pixels.Dispose();
        Fresh.Clear();
    }

    /// <summary>Returns the sprite with its bleed, painted at about the given size in pixels.</summary>
    public Region Of(Sprite sprite, Vector2 pixels)
    {
        var key = KeyOf(sprite, pixels);
        if (_sprites.TryGetValue(key, out var region)) return region;

        region = Place(_underway.Remove(key, out var painting) ? painting.Value : Paint(sprite, key.Width, key.Height));

        // Cuts off half a pixel at each edge. Otherwise a picture that is shown enlarged would fade into its transparent margin.
        var enlarged = Math.Max(key.Width, key.Height) == sprite.MaxPixels;
        return _sprites[key] = enlarged ? region with { Uv = region.Uv.Grown(new Vector2(-.5f, .5f) / PageSize) } : region;
    }

    /// <summary>Returns null until another thread has painted the sprite. For an illustration, that takes several pictures.</summary>
    public Region? WhenReady(Sprite sprite, Vector2 pixels)
    {
        var key = KeyOf(sprite, pixels);
        if (_sprites.TryGetValue(key, out var region)) return region;

        if (!_underway.TryGetValue(key, out var painting)) _underway[key] = painting = BeginPainting(sprite, key.Width, key.Height);
        return painting.IsValueCreated ? Of(sprite, pixels) : null;
    }

    /// <summary>Returns a painted letter. A new screen has hundreds, so if `canWait` is true, it may be empty for a few pictures.</summary>
    public GlyphPicture Of(in GlyphKey key, bool canWait)
    {
        if (_glyphs.TryGetValue(key, out var picture) || (canWait && _glyphsPainted >= GlyphsPerPicture)) return picture;

        _glyphsPainted++;
        return _glyphs[key] = GlyphPicture.Paint(key, this);
    }

    public Region Add(int width, int height, Action<SKCanvas> paint) => Place(Paint(width, height, paint));

    public void Dispose() => ForgetFresh();

    static (Sprite Sprite, int Width, int Height) KeyOf(Sprite sprite, Vector2 pixels) =>
        (sprite, Math.Clamp((int)pixels.X, 1, sprite.MaxPixels), Math.Clamp((int)pixels.Y, 1, sprite.MaxPixels));

    /// <summary>Starts painting on another thread. Code that needs the value before that has begun paints it itself.</summary>
    static Lazy<SKBitmap> BeginPainting(Sprite sprite, int width, int height)
    {
        var painting = new Lazy<SKBitmap>(() => Paint(sprite, width, height));
        Task.Run(() => painting.Value);
        return painting;
    }

    static SKBitmap Paint(Sprite sprite, int width, int height) => Paint(width, height, canvas =>
    {
        canvas.Scale(width / (sprite.Size.X + 2 * sprite.Bleed), height / (sprite.Size.Y + 2 * sprite.Bleed));
        canvas.Translate(sprite.Bleed, sprite.Bleed);
        sprite.Paint(canvas);
    });

    static SKBitmap Paint(int width, int height, Action<SKCanvas> paint)
    {
        var pixels = new SKBitmap(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        canvas.Translate(1, 1);
        canvas.ClipRect(SKRect.Create(width, height));
        paint(canvas);
        return pixels;
    }

    Region Place(SKBitmap pixels)
    {
        var (page, x, y) = Reserve(pixels.Width, pixels.Height);
        Fresh.Add((page, x, y, pixels));

        var (width, height) = (pixels.Width - 2, pixels.Height - 2);
        var uv = new Box(new Vector2(x + 1, y + 1 + height) / PageSize, new Vector2(x + 1 + width, y + 1) / PageSize);
        return new Region(page, uv, new Vector2(width, height));
    }

    (int Page, int X, int Y) Reserve(int width, int height)
    {
        var shelf = _shelves.Find(s => s.Height >= height && s.Height <= height * 1.4f + 8 && s.Used + width <= PageSize);
        if (shelf is null)
        {
            var shelfHeight = Math.Min(PageSize, (height + 7) / 8 * 8);
            ref var open = ref height > HighestSmall ? ref _large : ref _small;
            if (open.Used + shelfHeight > PageSize) open = (++_page, 0);
            _shelves.Add(shelf = new Shelf(open.Page, open.Used, shelfHeight));
            open.Used += shelfHeight;
        }

        shelf.Used += width;
        return (shelf.Page, shelf.Used - width, shelf.Y);
    }

    /// <summary>Where a picture is in the atlas. `Uv.Min` is its lower left corner.</summary>
    public readonly record struct Region(int Page, Box Uv, Vector2 Pixels);

    sealed record Shelf(int Page, int Y, int Height)
    {
        public int Used { get; set; }
    }
}
