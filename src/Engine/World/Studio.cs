namespace Gorvash.Engine.World;

/// <summary>A small scene of its own, such as a portrait. The camera below its node renders it into a texture for the UI.</summary>
public sealed class Studio : Component, ILivePicture
{
    bool _asked, _stale = true;

    /// <summary>A still picture is drawn again only when its size changes, or after `Redraw`.</summary>
    public bool Still { get; set; }

    public uint Texture { get; internal set; }

    internal int Width { get; private set; }
    internal int Height { get; private set; }

    /// <summary>Requests the texture for the next drawing, at a size in pixels. Without a request, the studio isn't drawn.</summary>
    public void Ask(int width, int height)
    {
        _stale |= width != Width || height != Height;
        Width = width;
        Height = height;
        _asked = width > 0 && height > 0;
    }

    public void Redraw() => _stale = true;

    /// <summary>Returns whether the studio must be drawn now, and clears the request.</summary>
    internal bool TakeOrder()
    {
        bool due = _asked && (_stale || !Still || Texture == 0);
        _asked = false;
        if (due) _stale = false;
        return due;
    }
}
