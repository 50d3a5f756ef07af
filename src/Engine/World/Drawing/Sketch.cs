using System.Numerics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine.World;

/// <summary>Everything that one picture shows, collected and culled before anything is sent to the graphics card.</summary>
public sealed class Sketch
{
    internal const int MostLamps = 12;

    /// <summary>How far, in units, a pose or the wind may move a corner out of its model's bounding box.</summary>
    const float Leeway = 0.6f;

    static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    readonly Dictionary<(Mesh.Piece, Finish), Copies> _known = [];
    readonly Matrix4x4[] _placed = new Matrix4x4[Posture.MostJoints];
    readonly Posture _rest = new();
    readonly List<Clearing.Ball> _balls = [];
    Lens _lens;

    public ref readonly Lens Lens => ref _lens;

    /// <summary>Game time in seconds, for what flickers. It starts again every hour, before a float gets too coarse.</summary>
    public float Time { get; private set; }

    /// <summary>Layers on the floor: `Stains` are drawn first, then `Shadows`, then `Marks`.</summary>
    public Quads Stains { get; } = new();
    public Quads Shadows { get; } = new();
    public Quads Marks { get; } = new();

    /// <summary>The layer above the floor. Solid objects in front of it hide it.</summary>
    public Quads Air { get; } = new();

    internal Quality Quality { get; private set; } = Quality.Best;
    internal FloorPlan? Floor { get; set; }
    internal ShaderGlobals? Mask { get; set; }
    internal IReadOnlyList<Clearing> Clearings { get; init; } = [];
    internal Quads FloorLight { get; } = new();
    internal List<Copies> Solids { get; } = [];

    /// <summary>Two vectors for each lamp: its position and the inverse of its reach, then its colour.</summary>
    internal Vector4[] Lamps { get; } = new Vector4[MostLamps * 2];
    internal int LampCount { get; private set; }

    internal void Begin(Lens lens, Quality quality, double time)
    {
        _lens = lens;
        Quality = quality;
        Time = (float)(time % 3600);
        Floor = null;
        LampCount = 0;
        _balls.Clear();
        for (int i = 0; i < Clearings.Count; i++) _balls.Add(Clearings[i].Now);
        foreach (var copies in Solids) copies.Clear();
        Solids.Clear();
        foreach (var layer in (ReadOnlySpan<Quads>)[FloorLight, Stains, Shadows, Marks, Air]) layer.Clear();
    }

    public void Add(Model model, in Matrix4x4 place, Material material, Posture? posture = null)
    {
        var mesh = model.Mesh(Quality.Fineness);
        var world = mesh.IsMirrored ? Mirror * place : place;
        if (material.Opacity <= 0 || !Sees(mesh.Low, mesh.High, world)) return;

        var joints = _placed.AsSpan(0, mesh.Joints.Length);
        (posture ?? _rest).Place(mesh.Joints, world, joints);
        float outline = material.Outline < Quality.ThinnestOutline ? 0 : material.Outline;
        foreach (var piece in mesh.Pieces)
        {
            if (mesh.Pieces.Length > 1 && !Sees(piece.Low, piece.High, world)) continue;
            CopiesOf(piece, joints.Length, material.Opacity < 1 ? Finish.SeeThrough : Finish.Solid).Add(material, outline, joints);
            if (material.Through > 0) CopiesOf(piece, joints.Length, Finish.Ghost).Add(material, outline, joints);
        }

        if (!material.Lit) return;
        float size = world.X.Length();
        foreach (var shine in mesh.Shines)
        {
            var at = Vector3.Transform(shine.At, joints[shine.Joint]);
            AddFacing(Motif.Soft, at, shine.Radius * size, Colour.From(shine.Colour), solid: 0, lift: 0.6f * size);
        }
    }

    /// <summary>
    /// Adds a motif that faces the camera. `turn` is clockwise, in radians.
    /// `lift` brings it nearer to the camera without changing how it looks there. `longer` stretches it along its height.
    /// </summary>
    public void AddFacing(
        Motif motif, Vector3 at, float radius, Colour colour, float solid, float turn = 0, float lift = 0, float longer = 1)
    {
        ref readonly var lens = ref Lens;
        if (!lens.Sees(at, radius * longer)) return;
        if (lift != 0)
        {
            float share = lift / Vector3.Distance(at, lens.Eye);
            (at, radius) = (Vector3.Lerp(at, lens.Eye, share), radius * (1 - share));
        }
        var (sin, cos) = MathF.SinCos(turn);
        var right = (lens.Right * cos - lens.Up * sin) * radius;
        var up = (lens.Up * cos + lens.Right * sin) * (radius * longer);
        Air.Add(motif, at, right, up, colour, solid);
    }

    internal float LiftPastClearings(Vector3 at, float lift)
    {
        var toParticle = at - Lens.Eye;
        float distance = toParticle.Length();
        foreach (ref readonly var ball in CollectionsMarshal.AsSpan(_balls)) lift = ball.Lift(Lens.Eye, toParticle, distance, lift);
        return lift;
    }

    /// <summary>
    /// Adds a lamp. The colour's alpha is its strength.
    /// Every lamp lights the floor, but only the first `MostLamps` light the objects on it.
    /// </summary>
    public void AddLamp(Vector3 at, float reach, Colour colour)
    {
        if (!Quality.LampsOnFloor || reach <= 0 || !Lens.Sees(at, reach)) return;
        var dimmed = colour.WithAlpha(colour.A * 0.42f);
        FloorLight.Add(Motif.Soft, at with { Y = 0 }, Vector3.UnitX * reach, Vector3.UnitZ * reach, dimmed, solid: 0);

        if (!Quality.LampsOnToys || LampCount == MostLamps) return;
        Lamps[LampCount * 2] = new Vector4(at, 1 / reach);
        Lamps[LampCount++ * 2 + 1] = (colour * colour * colour.A).ToVector4();
    }

    internal Copies CopiesOf(Mesh.Piece piece, int joints, Finish finish)
    {
        if (!_known.TryGetValue((piece, finish), out var copies))
            _known[(piece, finish)] = copies = new Copies(piece, joints, finish);
        if (copies.Count == 0) Solids.Add(copies);
        return copies;
    }

    bool Sees(Vector3 low, Vector3 high, in Matrix4x4 world)
    {
        var half = (high - low) / 2 + new Vector3(Leeway);
        var reach = Vector4.Abs(world.X) * half.X + Vector4.Abs(world.Y) * half.Y + Vector4.Abs(world.Z) * half.Z;
        return Lens.Sees(Vector3.Transform((low + high) / 2, world), reach.AsVector3());
    }
}
