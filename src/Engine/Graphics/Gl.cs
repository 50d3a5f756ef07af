using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Short forms of calls to the graphics library that the renderers need often.</summary>
static unsafe class Gl
{
    public const int Byte = 0x1400, UnsignedByte = 0x1401, Float = 0x1406;

    const int MagnifyFilter = 0x2800, MinifyFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    const int Linear = 0x2601, LinearInNearestSize = 0x2701, ClampToEdge = 0x812F;

    /// <summary>
    /// Makes a smoothly filtered texture with four bytes per pixel. Without `points`, it is empty.
    /// `sizes` is the number of mipmaps in `points`, one after the other. Each is half as large as the one before.
    /// </summary>
    public static uint Texture(int width, int height, ReadOnlySpan<byte> points = default, int sizes = 1)
    {
        uint id;
        fixed (byte* data = points) id = Rlgl.LoadTexture(data, width, height, PixelFormat.UncompressedR8G8B8A8, sizes);
        Rlgl.TextureParameters(id, MagnifyFilter, Linear);
        Rlgl.TextureParameters(id, MinifyFilter, sizes > 1 ? LinearInNearestSize : Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
        return id;
    }

    public static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    public static void Attribute(uint index, int count, int type, bool share, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, count, type, share, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }

    public static void Clear(Colour colour)
    {
        var bytes = colour.ToBytes();
        Rlgl.ClearColor((byte)bytes, (byte)(bytes >> 8), (byte)(bytes >> 16), (byte)(bytes >> 24));
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Draws premultiplied colours over what is there.</summary>
    public static void BlendOver()
    {
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    /// <summary>Brightens what is there, as a lamp does: multiplies it with the colour that is drawn, and adds the result to it.</summary>
    public static void BlendLight()
    {
        const int zero = 0, one = 1, destinationColour = 0x0306, add = 0x8006;
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendFactorsSeparate(destinationColour, one, zero, one, add, add);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>Restores the state that the graphics library expects.</summary>
    public static void Tidy()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
