namespace Gorvash.Engine.World;

/// <summary>A small world of its own. The camera below it renders its nodes on a clear background, into a texture for the UI.</summary>
public sealed class Studio : Component, ILivePicture
{
    bool _asked, _stale = true;

    /// <summary>A still picture is drawn again only when its size changes, or after `Redraw`.</summary>
    public bool Still { get; set; }

    public uint Texture { get; internal set; }

    internal int Width { get; private set; }
    internal int Height { get; private set; }

    /// <summary>Asks for the picture at a size in pixels. What nobody asks for is not drawn.</summary>
    public void Ask(int width, int height)
    {
        _stale |= width != Width || height != Height;
        Width = width;
        Height = height;
        _asked = width > 0 && height > 0;
    }

    public void Redraw() => _stale = true;

    /// <summary>Whether it is to be drawn in this picture.</summary>
    internal bool TakeOrder()
    {
        bool due = _asked && (_stale || !Still || Texture == 0);
        _asked = false;
        if (due) _stale = false;
        return due;
    }
}
