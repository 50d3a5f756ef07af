using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.UI;

/// Draws every canvas of a tree over whatever has been drawn so far. Needs a window.
public sealed unsafe class UIRenderer : IRenderer
{
    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 at;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 material;
        uniform vec2 window;
        noperspective out vec2 texel;
        noperspective out vec4 tint;
        flat out vec2 treatment;
        void main() {
            texel = uv;
            tint = vec4(colour.rgb, colour.a * (1.0 - material.z));
            treatment = material.xy;
            gl_Position = vec4(at / window * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    const string FragmentShader = """
        #version 330
        noperspective in vec2 texel;
        noperspective in vec4 tint;
        flat in vec2 treatment;
        uniform sampler2D texture0;
        out vec4 result;
        void main() {
            vec4 paint = textureLod(texture0, texel, 0.0);
            paint.rgb = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.3, 0.59, 0.11))), treatment.x);
            result = vec4(mix(paint.rgb, paint.aaa, treatment.y), paint.a) * tint;
        }
        """;

    readonly Shader _shader = Raylib.LoadShaderFromMemory(VertexShader, FragmentShader);
    readonly uint _vertexArray = Rlgl.LoadVertexArray();
    readonly List<uint> _pages = [];
    readonly DrawList _list = new();
    readonly UIStage _stage;
    readonly int _windowUniform;
    uint _buffer;
    int _capacity;

    public UIRenderer(NodeTree tree)
    {
        _stage = tree.Service<UIStage>();
        _windowUniform = Raylib.GetShaderLocation(_shader, "window");
    }

    public void Prepare(Picture picture) => _stage.Draw(_list);

    public void Draw(Picture picture)
    {
        Rlgl.DrawRenderBatchActive();
        Upload(_list.Atlas);
        if (_list.Vertices.IsEmpty) return;

        var window = new Vector2(picture.Width, picture.Height);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableShader(_shader.Id);
        Rlgl.SetUniform(_windowUniform, &window, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.EnableVertexArray(_vertexArray);
        Upload(_list.Vertices);

        Rlgl.ActiveTextureSlot(0);
        var batches = _list.Batches;
        for (var i = 0; i < batches.Length; i++)
        {
            var end = i + 1 < batches.Length ? batches[i + 1].First : _list.Vertices.Length;
            Rlgl.EnableTexture(batches[i].Page < 0 ? batches[i].Texture : Page(batches[i].Page));
            Rlgl.DrawVertexArray(batches[i].First, end - batches[i].First);
        }

        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        picture.DrawCalls += batches.Length;
    }

    public void Dispose()
    {
        _list.Dispose();
        _pages.ForEach(Rlgl.UnloadTexture);
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexArray(_vertexArray);
        Raylib.UnloadShader(_shader);
    }

    uint Page(int index)
    {
        while (_pages.Count <= index)
        {
            _pages.Add(Rlgl.LoadTexture(null, Atlas.PageSize, Atlas.PageSize, PixelFormat.UncompressedR8G8B8A8, 1));
            Rlgl.TextureParameters(_pages[^1], Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
            Rlgl.TextureParameters(_pages[^1], Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        }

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
            Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, stride, 0);
            Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, stride, 8);
            Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, stride, 16);
            Rlgl.SetVertexAttribute(3, 4, Rlgl.UNSIGNED_BYTE, true, stride, 20);
            for (uint attribute = 0; attribute < 4; attribute++) Rlgl.EnableVertexAttribute(attribute);
        }

        fixed (DrawList.Vertex* first = vertices) Rlgl.UpdateVertexBuffer(_buffer, first, vertices.Length * stride, 0);
    }
}
