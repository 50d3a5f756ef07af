using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Gorvash.Engine.World;

/// <summary>
/// Paints a floor and the shadows on it into one texture. This takes a slow machine about a second, so it is done in steps:
/// behind the screen that hides the world until a match begins, or while the window still shows a coarser texture.
/// </summary>
sealed class FloorPainter(SolidPainter solids, Action<uint> cover) : IDisposable
{
    const float FinestPerUnit = 72, CoarsestPerUnit = 32, LargestFloor = 4096;

    /// <summary>
    /// Units of floor that are visible from the top to the bottom of a match, roughly.
    /// A finer texture than this needs would only cost time.
    /// </summary>
    const float UnitsInSight = 12;

    internal const float BakedAgainAt = 1.3f;

    /// <summary>Milliseconds that baking may take in a picture that doesn't show the world.</summary>
    const double SpareMs = 60;

    GlProgram? _ground, _soften;

    FloorPlan? _plan, _comingPlan;
    float _perUnit, _comingPerUnit;
    uint _texture;

    /// <summary>The remaining steps of baking `_comingPlan`, or null.</summary>
    IEnumerator<bool>? _steps;

    /// <summary>Returns the texture of a visible floor, for a picture of the given height. Bakes it first if the plan is new.</summary>
    public uint Texture(FloorPlan plan, Quality quality, int height)
    {
        if (plan != _plan)
        {
            Begin(plan, PerUnit(quality, height));
            while (Advance()) { }
        }
        else if (PerUnit(quality, height) > _perUnit * BakedAgainAt)
        {
            // The window has grown.
            Begin(plan, PerUnit(quality, height));
            if (plan.IsPrepared) Advance();
        }

        return _texture;
    }

    /// <summary>Bakes a floor that isn't visible yet, for at most `SpareMs` in each picture.</summary>
    public void BakeAhead(FloorPlan plan, Quality quality, int height)
    {
        if (plan == _plan) return;
        Begin(plan, PerUnit(quality, height));
        if (!plan.IsPrepared) return;

        var start = Stopwatch.GetTimestamp();
        while (Advance() && Stopwatch.GetElapsedTime(start).TotalMilliseconds < SpareMs) { }
    }

    public void Dispose()
    {
        _steps?.Dispose();
        _ground?.Dispose();
        _soften?.Dispose();
        Rlgl.UnloadTexture(_texture);
        _plan?.IsBaked = false;
    }

    /// <summary>
    /// Returns the texture's pixels per unit of floor. Low detail doesn't reduce them, since the detail may rise in the middle of a match.
    /// </summary>
    internal static float PerUnit(Quality quality, int height) =>
        Math.Clamp(height * MathF.Max(quality.Scale, 1) / UnitsInSight, CoarsestPerUnit, FinestPerUnit);

    void Begin(FloorPlan plan, float perUnit)
    {
        if (plan == _comingPlan) return;

        _steps?.Dispose();
        _steps = Bake(plan, perUnit);
        (_comingPlan, _comingPerUnit) = (plan, perUnit);
        plan.Floor.Prepare(Fineness.Normal);
    }

    /// <summary>Does the next step of baking. Returns false once the texture is finished.</summary>
    bool Advance()
    {
        if (_steps!.MoveNext()) return true;

        _plan?.IsBaked = false;
        (_plan, _perUnit) = (_comingPlan!, _comingPerUnit);
        (_comingPlan, _steps) = (null, null);
        _plan.IsBaked = true;
        _plan.Floor.Forget();
        return false;
    }

    IEnumerator<bool> Bake(FloorPlan plan, float perUnit)
    {
        var size = plan.Size * MathF.Min(perUnit, LargestFloor / MathF.Max(plan.Size.X, plan.Size.Y));
        using var rough = new GlTarget((int)size.X, (int)size.Y, depth: true);
        rough.Bind();
        Rlgl.EnableDepthMask();
        Gl.Clear(Colour.Black);
        yield return true;

        _ground ??= new GlProgram("toy", "GROUND");
        var shade = Gl.Texture(plan.ShadeWidth, plan.ShadeHeight, plan.Shade);
        try
        {
            foreach (var piece in plan.Floor.Mesh(Fineness.Normal).Pieces)
            {
                rough.Bind();
                Gl.Bind(1, shade);
                solids.DrawOnce(piece, FromAbove(_ground, plan));
                yield return true;
            }
        }
        finally
        {
            Rlgl.UnloadTexture(shade);
        }

        _soften ??= new GlProgram("develop", "SOFTEN", "PLAIN");
        var smooth = new GlTarget(rough.Width, rough.Height);
        smooth.Bind();
        Rlgl.DisableColorBlend();
        _soften.Use().Set("point", Vector2.One / new Vector2(rough.Width, rough.Height));
        cover(rough.Colours);
        Rlgl.UnloadTexture(_texture);
        _texture = smooth.KeepColours();
    }

    static GlProgram FromAbove(GlProgram program, FloorPlan plan)
    {
        var toEye = FloorPlan.ToEye;
        Vector2 scale = new Vector2(2) / plan.Size, shift = -plan.Low * scale - Vector2.One;
        var toClip = new Matrix4x4(
            scale.X, 0, 0, 0,
            0, scale.Y * -toEye.Z / toEye.Y, -0.1f, 0,
            0, scale.Y, 0, 0,
            shift.X, shift.Y, 0, 1);
        return plan.Lighting.SetOn(program.Use()).Set("toClip", toClip).Set("eye", toEye * 1000)
            .Set("area", plan.Area).Set("shadeMap", 1);
    }
}
