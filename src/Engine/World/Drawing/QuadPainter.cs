using Raylib_cs;

namespace Gorvash.Engine.World;

/// <summary>Draws layers of motifs and bands.</summary>
sealed unsafe class QuadPainter : IDisposable
{
    readonly GlProgram _glow = new("glow");
    readonly uint _sheet;
    readonly GlMesh _mesh;

    /// <summary>
    /// Where the next layer goes in the buffer: after the one before, so that the driver needn't wait until that is drawn.
    /// </summary>
    int _next;

    public QuadPainter(byte[] motifs)
    {
        _sheet = Gl.Texture(MotifSheet.Size, MotifSheet.Size, motifs, MotifSheet.Sizes);
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        var indices = new ushort[Quads.Most * 6];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);

        int stride = sizeof(Quads.Corner);
        _mesh = new GlMesh(null, Quads.Most * 4 * stride, indices);
        Gl.Attribute(0, 3, Gl.Float, share: false, stride, 0);
        Gl.Attribute(1, 3, Gl.Float, share: false, stride, 12);
        Gl.Attribute(2, 4, Gl.UnsignedByte, share: true, stride, 24);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws one layer. Returns the number of draw calls.</summary>
    public int Draw(Quads quads, in Lens lens)
    {
        if (quads.Count == 0) return 0;
        if (_next + quads.Count > Quads.Most) _next = 0;

        _glow.Use().Set("toClip", lens.ToClip);
        Gl.Bind(0, _sheet);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthMask();
        _mesh.Bind();
        _mesh.Fill(_next * 4, quads.Corners);
        Rlgl.DrawVertexArrayElements(_next * 6, quads.Count * 6, null);
        _next += quads.Count;
        return 1;
    }

    public void Dispose()
    {
        _glow.Dispose();
        _mesh.Dispose();
        Rlgl.UnloadTexture(_sheet);
    }
}
