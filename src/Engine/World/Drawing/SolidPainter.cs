using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.World;

/// <summary>
/// Draws models, all copies of a piece in one call. The shader reads the joints and the material of each copy from a texture of numbers.
/// </summary>
sealed unsafe class SolidPainter : IDisposable
{
    /// <summary>Width of the texture of numbers, in pixels. `toy.glsl` relies on the same value.</summary>
    const int Width = 1024;

    readonly Dictionary<Mesh.Piece, GlMesh> _uploaded = [];
    readonly GlProgram _toy = new("toy"), _outline = new("toy", "OUTLINE");
    GlProgram? _seeThrough, _ghost, _ghostOutline, _maskedToy, _maskedOutline;
    Vector4[] _numbers = [];
    uint _numbersTexture;

    /// <summary>
    /// Draws solid and see-through models. Returns the number of draw calls.
    /// `pixel` is how wide an outline of 1 is in the world, at a distance of one unit from the camera.
    /// </summary>
    public int Draw(Sketch sketch, float pixel)
    {
        if (sketch.Solids.Count == 0) return 0;
        Upload(sketch.Solids);

        var toy = sketch.Mask?.SetOn((_maskedToy ??= new GlProgram("toy", "MASKED")).Use()) ?? _toy;
        var outline = sketch.Mask?.SetOn((_maskedOutline ??= new GlProgram("toy", "OUTLINE", "MASKED")).Use()) ?? _outline;
        int calls = Pass(Lit(toy, sketch), sketch.Solids, Finish.Solid)
            + Hulls(Aimed(outline, sketch).Set("pixel", pixel), sketch.Solids, Finish.Solid);
        if (sketch.Solids.Exists(static copies => copies.Finish == Finish.SeeThrough))
            calls += Pass(Lit(_seeThrough ??= new GlProgram("toy", "SEE_THROUGH"), sketch), sketch.Solids, Finish.SeeThrough);
        return calls;
    }

    /// <summary>
    /// Draws the models that show through what hides them. Must come last, since they cover everything else.
    /// Where a model is visible anyway, this doesn't change how it looks. Returns the number of draw calls.
    /// </summary>
    public int DrawGhosts(Sketch sketch, float pixel)
    {
        if (!sketch.Solids.Exists(static copies => copies.Finish == Finish.Ghost)) return 0;
        Prepare();
        var outline = _ghostOutline ??= new GlProgram("toy", "OUTLINE", "SEE_THROUGH", "GHOST");
        return Pass(Lit(_ghost ??= new GlProgram("toy", "SEE_THROUGH", "GHOST"), sketch), sketch.Solids, Finish.Ghost)
            + Hulls(Aimed(outline, sketch).Set("pixel", pixel), sketch.Solids, Finish.Ghost);
    }

    /// <summary>Draws a piece that will not be needed again, with a program that the caller has set up.</summary>
    public void DrawOnce(Mesh.Piece piece, GlProgram program)
    {
        var copies = new Copies(piece, joints: 1, Finish.Solid);
        copies.Add(new Material { Rim = 0 }, 0, [Matrix4x4.Identity]);
        Upload([copies]);
        Pass(program, [copies], Finish.Solid);
        if (_uploaded.Remove(piece, out var onCard)) onCard.Dispose();
    }

    public void Dispose()
    {
        foreach (var mesh in _uploaded.Values) mesh.Dispose();
        _toy.Dispose();
        _outline.Dispose();
        _seeThrough?.Dispose();
        _ghost?.Dispose();
        _ghostOutline?.Dispose();
        _maskedToy?.Dispose();
        _maskedOutline?.Dispose();
        Rlgl.UnloadTexture(_numbersTexture);
    }

    static GlProgram Aimed(GlProgram program, Sketch sketch) =>
        program.Use().Set("toClip", sketch.Lens.ToClip).Set("eye", sketch.Lens.Eye).Set("time", sketch.Time);

    static GlProgram Lit(GlProgram program, Sketch sketch) => (sketch.Floor?.Lighting ?? Lighting.Evening).SetOn(Aimed(program, sketch))
        .Set("lampCount", sketch.LampCount).Set("lamps", sketch.Lamps.AsSpan(0, sketch.LampCount * 2));

    void Upload(List<Copies> solids)
    {
        int used = 0;
        foreach (var copies in solids) used += copies.Rows.Length;
        int lines = (used + Width - 1) / Width;
        if (lines * Width > _numbers.Length)
        {
            _numbers = new Vector4[lines * 2 * Width];
            Rlgl.UnloadTexture(_numbersTexture);
            _numbersTexture = Rlgl.LoadTexture(null, Width, lines * 2, PixelFormat.UncompressedR32G32B32A32, 1);
        }

        used = 0;
        foreach (var copies in solids)
        {
            copies.Rows.CopyTo(_numbers.AsSpan(used));
            used += copies.Rows.Length;
        }
        fixed (Vector4* data = _numbers)
            Rlgl.UpdateTexture(_numbersTexture, 0, 0, Width, lines, PixelFormat.UncompressedR32G32B32A32, data);
        Prepare();
    }

    void Prepare()
    {
        Gl.Bind(0, _numbersTexture);
        Rlgl.DisableColorBlend();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
    }

    int Hulls(GlProgram program, List<Copies> solids, Finish finish)
    {
        Rlgl.SetCullFace((int)CullMode.Front);
        int calls = Pass(program, solids, finish, hulls: true);
        Rlgl.SetCullFace((int)CullMode.Back);
        return calls;
    }

    int Pass(GlProgram program, List<Copies> solids, Finish finish, bool hulls = false)
    {
        int first = 0, calls = 0;
        foreach (var copies in solids)
        {
            int indices = !hulls ? copies.Piece.Indices.Length : copies.Outlined ? copies.Piece.Outlined : 0;
            if (copies.Finish == finish && indices > 0)
            {
                program.Set("first", first).Set("stride", copies.Stride);
                OnCard(copies.Piece).Bind();
                Rlgl.DrawVertexArrayElementsInstanced(0, indices, null, copies.Count);
                calls++;
            }
            first += copies.Rows.Length;
        }
        return calls;
    }

    GlMesh OnCard(Mesh.Piece piece)
    {
        if (_uploaded.TryGetValue(piece, out var mesh)) return mesh;

        int stride = sizeof(Mesh.Corner);
        fixed (Mesh.Corner* corners = piece.Corners) mesh = new GlMesh(corners, piece.Corners.Length * stride, piece.Indices);
        Gl.Attribute(0, 3, Gl.Float, share: false, stride, 0);
        Gl.Attribute(1, 4, Gl.Byte, share: true, stride, 12);
        Gl.Attribute(2, 4, Gl.Byte, share: true, stride, 16);
        Gl.Attribute(3, 4, Gl.UnsignedByte, share: true, stride, 20);
        Gl.Attribute(4, 4, Gl.UnsignedByte, share: true, stride, 24);
        Gl.Attribute(5, 4, Gl.UnsignedByte, share: false, stride, 28);
        return _uploaded[piece] = mesh;
    }

    enum CullMode { Front, Back }
}
