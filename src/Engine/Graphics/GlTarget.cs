using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Something to draw on other than the window.</summary>
sealed class GlTarget : IDisposable
{
    readonly uint _frame = Rlgl.LoadFramebuffer();
    uint _coloursAlone;

    /// <summary>`parts` adds a second texture with the number of the toy's part at each pixel, for the ink along the seams.</summary>
    public GlTarget(int width, int height, bool depth = false, bool parts = false)
    {
        Width = width;
        Height = height;
        Colours = Gl.Texture(width, height);
        Attach(_frame, Colours, FramebufferAttachType.ColorChannel0);
        if (parts) Attach(_frame, Parts = Gl.Texture(width, height), FramebufferAttachType.ColorChannel1);
        if (depth)
        {
            uint buffer = Rlgl.LoadTextureDepth(width, height, true);
            Rlgl.FramebufferAttach(_frame, buffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        }
        if (!Rlgl.FramebufferComplete(_frame))
            throw new InvalidOperationException(
                $"The graphics card has no room for a picture of {width} × {height}. Use a smaller window.");
    }

    public int Width { get; }
    public int Height { get; }
    public uint Colours { get; }
    public uint Parts { get; }

    /// <summary>Keeps the target if it fits the request; otherwise replaces it with a new one.</summary>
    public static GlTarget Fit(ref GlTarget? target, int width, int height, bool depth = false, bool parts = false)
    {
        if (target is not null && (target.Width, target.Height, target.Parts != 0) == (width, height, parts)) return target;
        target?.Dispose();
        return target = new GlTarget(width, height, depth, parts);
    }

    public void Bind()
    {
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Binds without the texture of part numbers, so that a shader may read that: reading a bound target is undefined.</summary>
    public void BindColoursAlone()
    {
        if (_coloursAlone == 0) Attach(_coloursAlone = Rlgl.LoadFramebuffer(), Colours, FramebufferAttachType.ColorChannel0);
        Rlgl.EnableFramebuffer(_coloursAlone);
    }

    /// <summary>Sets whether drawing also writes to the texture of part numbers.</summary>
    public void NumberParts(bool on) => Rlgl.ActiveDrawBuffers(on && Parts != 0 ? 2 : 1);

    /// <summary>Releases everything but the texture of colours and returns that. The caller has to unload it.</summary>
    public uint KeepColours()
    {
        if (Parts != 0) Rlgl.UnloadTexture(Parts);
        if (_coloursAlone != 0) Rlgl.UnloadFramebuffer(_coloursAlone);
        Rlgl.UnloadFramebuffer(_frame);
        return Colours;
    }

    public void Dispose() => Rlgl.UnloadTexture(KeepColours());

    static void Attach(uint frame, uint texture, FramebufferAttachType slot) =>
        Rlgl.FramebufferAttach(frame, texture, slot, FramebufferAttachTextureType.Texture2D, 0);
}
