using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.UI;

/// <summary>Draws every canvas of a tree over whatever has been drawn so far. Needs a window.</summary>
public sealed unsafe class UIRenderer(NodeTree tree) : IRenderer
{
    readonly GlProgram _program = new("ui");
    readonly uint _vertexArray = Rlgl.LoadVertexArray();
    readonly List<uint> _pages = [];
    readonly DrawList _list = new();
    readonly UIStage _stage = tree.Service<UIStage>();
    uint _buffer;
    int _capacity;

    public void Prepare(Picture picture)
    {
        picture.IsCovered = _stage.HidesWorld;
        _list.SpreadsPainting = !picture.IsShot;
        _stage.Draw(_list);
    }

    public void Draw(Picture picture)
    {
        Rlgl.DrawRenderBatchActive();
        Upload(_list.Atlas);
        if (_list.Vertices.IsEmpty) return;

        Gl.BlendOver();
        Rlgl.Viewport(0, 0, picture.Width, picture.Height);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        _program.Use().Set("window", new Vector2(picture.Width, picture.Height));
        Rlgl.EnableVertexArray(_vertexArray);
        Upload(_list.Vertices);

        var batches = _list.Batches;
        for (var i = 0; i < batches.Length; i++)
        {
            var texture = batches[i].Live?.Texture ?? Page(batches[i].Page);
            if (texture == 0) continue;

            var end = i + 1 < batches.Length ? batches[i + 1].First : _list.Vertices.Length;
            Gl.Bind(0, texture);
            Rlgl.DrawVertexArray(batches[i].First, end - batches[i].First);
            picture.DrawCalls++;
        }

        Gl.Tidy();
    }

    public void Dispose()
    {
        _list.Dispose();
        _program.Dispose();
        _pages.ForEach(Rlgl.UnloadTexture);
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexArray(_vertexArray);
    }

    uint Page(int index)
    {
        while (_pages.Count <= index) _pages.Add(Gl.Texture(Atlas.PageSize, Atlas.PageSize));
        return _pages[index];
    }

    void Upload(Atlas atlas)
    {
        foreach (var (page, x, y, pixels) in atlas.Fresh)
            Rlgl.UpdateTexture(Page(page), x, y, pixels.Width, pixels.Height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels.GetPixels());
        atlas.ForgetFresh();
    }

    void Upload(ReadOnlySpan<DrawList.Vertex> vertices)
    {
        var stride = sizeof(DrawList.Vertex);
        if (vertices.Length > _capacity)
        {
            Rlgl.UnloadVertexBuffer(_buffer);
            _capacity = vertices.Length * 2;
            _buffer = Rlgl.LoadVertexBuffer(null, _capacity * stride, true);
            Gl.Attribute(0, 2, Gl.Float, share: false, stride, 0);
            Gl.Attribute(1, 2, Gl.Float, share: false, stride, 8);
            Gl.Attribute(2, 4, Gl.UnsignedByte, share: true, stride, 16);
            Gl.Attribute(3, 4, Gl.UnsignedByte, share: true, stride, 20);
        }

        fixed (DrawList.Vertex* first = vertices) Rlgl.UpdateVertexBuffer(_buffer, first, vertices.Length * stride, 0);
    }
}
