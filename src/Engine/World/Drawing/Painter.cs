using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.World;

/// <summary>
/// Draws a sketch in this order: the floor; the marks on it, without a depth test, so that they don't cut into feet;
/// solid objects; the seams between their parts; effects; and last the ghosts of objects that show through what hides them.
/// </summary>
sealed class Painter : IDisposable
{
    /// <summary>Widths of ink are given in pixels of a picture that is `Lines` high. `Seam` is the width of seams.</summary>
    const float Lines = 1080, Seam = 1.3f;

    readonly SolidPainter _solids = new();
    readonly QuadPainter _quads;
    readonly GlProgram _floor = new("floor"), _ink = new("ink"), _develop = new("develop"), _soften = new("develop", "SOFTEN");

    /// <summary>An empty vertex array. Shaders that compute their own corners still need one to be bound.</summary>
    readonly uint _noCorners = Rlgl.LoadVertexArray();

    readonly Dictionary<ImageEffect, GlProgram> _effects = [];

    /// <summary>`motifs` is the result of `MotifSheet.Paint`.</summary>
    public Painter(byte[] motifs)
    {
        _quads = new QuadPainter(motifs);
        Floors = new FloorPainter(_solids, texture => Cover(texture));
    }

    public FloorPainter Floors { get; }

    /// <summary>Draws a sketch on the canvas, which is created or resized as the quality needs. Returns the number of draw calls.</summary>
    public int Paint(Sketch sketch, Camera camera, int width, int height, ref GlTarget? canvas)
    {
        var quality = sketch.Quality;
        var floor = sketch.Floor is { } plan ? Floors.Texture(plan, quality, height) : 0;

        var target = GlTarget.Fit(ref canvas, Scaled(width), Scaled(height), depth: true, quality.Seams);
        target.Bind();
        Rlgl.EnableDepthMask();
        if (quality.Seams)
        {
            target.NumberParts(true);
            Gl.Clear(Colour.Clear);
        }
        target.NumberParts(false);
        Gl.Clear(camera.Background);

        int calls = PaintFloor(sketch, floor);
        target.NumberParts(true);
        float pixel = 2 * sketch.Lens.Slope.Y / Lines * camera.Ink;
        calls += _solids.Draw(sketch, pixel);
        target.NumberParts(false);

        Gl.BlendOver();
        if (quality.Seams)
        {
            _ink.Use().Set("width", Seam * camera.Ink * target.Height / Lines);
            target.BindColoursAlone();
            calls += Cover(target.Parts);
            target.Bind();
        }
        Rlgl.EnableDepthTest();
        return calls + _quads.Draw(sketch.Air, sketch.Lens) + _solids.DrawGhosts(sketch, pixel);

        int Scaled(int size) => Math.Max(1, (int)(size * quality.Scale));
    }

    /// <summary>Copies the canvas to the bound target, with richer colours and darker corners. Returns the number of draw calls.</summary>
    public int Develop(GlTarget canvas, Quality quality, Camera camera)
    {
        Rlgl.DisableColorBlend();
        (quality.SoftensEdges ? _soften : _develop).Use()
            .Set("point", Vector2.One / new Vector2(canvas.Width, canvas.Height)).Set("vignette", camera.Vignette);
        return Cover(canvas.Colours);
    }

    /// <summary>Copies a picture from `Develop` to the bound target, through an image effect. Returns the number of draw calls.</summary>
    public int Apply(ImageEffect effect, GlTarget picture, ShaderGlobals globals)
    {
        if (!_effects.TryGetValue(effect, out var program))
            program = _effects[effect] = new GlProgram("effect", [], $"\n#ifndef VERTEX\n{effect.Source}\n#endif\n");
        globals.SetOn(program.Use());
        return Cover(picture.Colours);
    }

    public void Dispose()
    {
        foreach (var program in _effects.Values) program.Dispose();
        foreach (var held in new IDisposable[] { Floors, _solids, _quads, _floor, _ink, _develop, _soften }) held.Dispose();
        Rlgl.UnloadVertexArray(_noCorners);
    }

    int PaintFloor(Sketch sketch, uint texture)
    {
        int calls = 0;
        Rlgl.DisableDepthTest();
        if (sketch.Floor is { } plan)
        {
            Rlgl.DisableColorBlend();
            _floor.Use().Set("toClip", sketch.Lens.ToClip).Set("area", plan.Area);
            calls += Cover(texture, corners: 6);
        }
        Gl.BlendLight();
        calls += _quads.Draw(sketch.FloorLight, sketch.Lens);
        Gl.BlendOver();
        return calls + _quads.Draw(sketch.Stains, sketch.Lens) + _quads.Draw(sketch.Shadows, sketch.Lens)
            + _quads.Draw(sketch.Marks, sketch.Lens);
    }

    int Cover(uint texture, int corners = 3)
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Gl.Bind(0, texture);
        Rlgl.EnableVertexArray(_noCorners);
        Rlgl.DrawVertexArray(0, corners);
        return 1;
    }
}
