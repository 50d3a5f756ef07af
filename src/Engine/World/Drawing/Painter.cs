using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.World;

/// Turns a sketch into a picture: floor; marks, with no regard to depth so that none cuts into a foot; all that stands; seams; glow;
/// and once more whoever shows through what hides them.
sealed class Painter(byte[] motifs) : IDisposable
{
    /// The height of the picture for which the widths of ink are given, and the width of seams in it.
    const float Lines = 1080, Seam = 1.3f;

    const float FloorPerUnit = 72, CoarsestFloor = 32, LargestFloor = 4096;

    /// About so much floor lies between the upper and the lower edge of a match. Baking it finer than it is seen only costs time.
    const float UnitsInSight = 12, BakedAgainAt = 1.3f;

    readonly SolidPainter _solids = new();
    readonly QuadPainter _quads = new(motifs);
    readonly GlProgram _floor = new("floor"), _ink = new("ink"), _develop = new("develop"), _soften = new("develop", "SOFTEN");

    /// Shaders that make up their own corners still need something to be bound.
    readonly uint _noCorners = Rlgl.LoadVertexArray();

    readonly Dictionary<ImageEffect, GlProgram> _effects = [];

    FloorPlan? _baked;
    float _bakedPerUnit;
    bool _awaitsFiner;
    uint _floorTexture;

    /// Draws on the canvas, which is made or resized as the quality needs. Answers with the number of calls.
    public int Paint(Sketch sketch, Camera camera, int width, int height, ref GlTarget? canvas)
    {
        var quality = sketch.Quality;
        var perUnit = Math.Clamp(Scaled(height) / UnitsInSight, CoarsestFloor, FloorPerUnit);
        if (sketch.Floor is { } plan && IsToBeBaked(plan, perUnit)) Bake(plan, perUnit);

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

        int calls = PaintFloor(sketch);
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

    /// Brings the canvas to whatever is bound, with richer colours and darker corners.
    public int Develop(GlTarget canvas, Quality quality, Camera camera)
    {
        Rlgl.DisableColorBlend();
        (quality.SoftensEdges ? _soften : _develop).Use()
            .Set("point", Vector2.One / new Vector2(canvas.Width, canvas.Height)).Set("vignette", camera.Vignette);
        return Cover(canvas.Colours);
    }

    /// Brings a developed picture to whatever is bound, through an effect.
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
        foreach (var held in new IDisposable[] { _solids, _quads, _floor, _ink, _develop, _soften }) held.Dispose();
        Rlgl.UnloadVertexArray(_noCorners);
        Rlgl.UnloadTexture(_floorTexture);
        _baked?.IsBaked = false;
    }

    int PaintFloor(Sketch sketch)
    {
        int calls = 0;
        Rlgl.DisableDepthTest();
        if (sketch.Floor is { } plan)
        {
            Rlgl.DisableColorBlend();
            _floor.Use().Set("toClip", sketch.Lens.ToClip).Set("area", Area(plan));
            calls += Cover(_floorTexture, corners: 6);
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

    /// In a window that has grown, the old texture does until the floor's mesh has been built once more.
    bool IsToBeBaked(FloorPlan plan, float perUnit)
    {
        if (plan != _baked) return true;
        if (perUnit <= _bakedPerUnit * BakedAgainAt) return false;

        if (!_awaitsFiner) plan.Floor.Prepare(Fineness.Normal);
        _awaitsFiner = true;
        return !Model.BuildsAhead || plan.Floor.IsBuilt(Fineness.Normal);
    }

    void Bake(FloorPlan plan, float perUnit)
    {
        var size = plan.Size * MathF.Min(perUnit, LargestFloor / MathF.Max(plan.Size.X, plan.Size.Y));
        using var target = new GlTarget((int)size.X, (int)size.Y, depth: true);
        uint shade = Gl.Texture(plan.ShadeWidth, plan.ShadeHeight, plan.Shade);
        var toEye = FloorPlan.ToEye;
        Vector2 scale = new Vector2(2) / plan.Size, shift = -plan.Low * scale - Vector2.One;
        var fromAbove = new Matrix4x4(
            scale.X, 0, 0, 0,
            0, scale.Y * -toEye.Z / toEye.Y, -0.1f, 0,
            0, scale.Y, 0, 0,
            shift.X, shift.Y, 0, 1);

        using var program = new GlProgram("toy", "GROUND");
        target.Bind();
        Rlgl.EnableDepthMask();
        Gl.Clear(Colour.Black);
        plan.Lighting.SetOn(program.Use()).Set("toClip", fromAbove).Set("eye", toEye * 1000)
            .Set("area", Area(plan)).Set("shadeMap", 1);
        Gl.Bind(1, shade);
        _solids.DrawOnce(plan.Floor.Mesh(Fineness.Normal), program);

        Rlgl.UnloadTexture(shade);
        Rlgl.UnloadTexture(_floorTexture);
        plan.Floor.Forget();
        _baked?.IsBaked = false;
        plan.IsBaked = true;
        (_baked, _bakedPerUnit, _awaitsFiner) = (plan, perUnit, false);
        _floorTexture = Softened(target);
    }

    uint Softened(GlTarget rough)
    {
        using var program = new GlProgram("develop", "SOFTEN", "PLAIN");
        var smooth = new GlTarget(rough.Width, rough.Height);
        smooth.Bind();
        program.Use().Set("point", Vector2.One / new Vector2(rough.Width, rough.Height));
        Cover(rough.Colours);
        return smooth.KeepColours();
    }

    static Vector4 Area(FloorPlan plan) => new(plan.Low, plan.Size.X, plan.Size.Y);
}
