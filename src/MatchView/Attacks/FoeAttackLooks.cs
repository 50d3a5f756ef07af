using System.Numerics;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Lockstep;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// <summary>Builds the visuals and effects of foes' attacks. An area that is about to do damage is a coral ring.</summary>
static class FoeAttackLooks
{
    public static IEnumerable<FoeBlow> All => FoeToy.All.SelectMany(foe => foe.Blows);

    public static IEnumerable<ParticleSetup> Effects() =>
        All.Select(blow => new ParticleSetup(blow.Id + "_END", () => new AttackEffectView(size => size.X / 2).With(blow.End), 2));

    public static Node Visual(this FoeBlow blow)
    {
        var data = new AttackViewData { ScaleMask = new Vector3(0.5f), EndParticles = blow.Id + "_END", IsArea = blow.Parts is not null };
        var visual = new Node(blow.Id) { data };
        foreach (var part in blow.Parts?.Invoke() ?? [Fuse(blow)]) visual.Add(part);
        return visual;
    }

    static FuseView Fuse(FoeBlow blow) => new() { Missile = blow.Missile, ReleaseHeight = blow.ReleaseHeight, Charge = blow.Charge };
}

/// <summary>
/// An area in which a foe's attack is about to do damage: a ring on the floor that fills up, and what lands or bursts in it.
/// It is made for a radius of 1.
/// </summary>
sealed class FuseView : Visual
{
    const float ArcHeight = 3;

    [Inject] readonly SimulationRunner _runner = null!;

    readonly Material _material = new();
    EntityRef _attack;
    Vector3 _thrownFrom;
    float _burnt;

    /// <summary>Model that flies in from the attack's source, or null.</summary>
    public Model? Missile { get; init; }

    /// <summary>Height at which the missile leaves its thrower.</summary>
    public float ReleaseHeight { get; init; }

    /// <summary>Model that lies in the middle and swells, or null.</summary>
    public Model? Charge { get; init; }

    protected override void OnLateUpdate()
    {
        // The match stops behind its ranking. An attack that was still burning then stays as it is.
        if (!_runner.IsSimRunning) return;

        var frame = _runner.CurrentPredictedFrame;
        var entity = Node.GetInParents<AttackEntityView>()?.EntityRef ?? EntityRef.None;
        if (!frame.TryGet<Attack>(entity, out var attack)) return;

        _burnt = Math.Clamp(attack.Value.TTLPercentage.ToFloat(), 0, 1);
        if (entity == _attack) return;

        _attack = entity;
        var thrower = frame.TryGet<Transform2D>(attack.Value.Source, out var source) ? source.Value.Position.ToWorld() : Node.Position;
        _thrownFrom = thrower with { Y = ReleaseHeight };
    }

    protected override void OnDisabled() => _attack = EntityRef.None;

    public override void Draw(Sketch sketch)
    {
        if (!_attack.IsValid) return;

        var place = Node.Position with { Y = 0 };
        float radius = Size * (0.7f + 0.3f * Sums.Smooth(0, 0.15f, _burnt));
        Lay(Motif.Disc, radius, 0.16f);
        Lay(Motif.Disc, radius * _burnt, 0.38f);
        Lay(Motif.Ring, radius, 1);
        if (Missile is not null) DrawFlying(sketch, Missile, place);
        if (Charge is not null) DrawSwelling(sketch, Charge, place);

        void Lay(Motif motif, float size, float strength) =>
            sketch.Marks.Add(motif, place, Vector3.UnitX * size, Vector3.UnitZ * size, Palette.Coral.WithAlpha(strength));
    }

    void DrawFlying(Sketch sketch, Model missile, Vector3 place)
    {
        var at = Vector3.Lerp(_thrownFrom, place, _burnt) + Vector3.UnitY * (4 * ArcHeight * _burnt * (1 - _burnt));
        sketch.Add(missile, Matrix4x4.CreateFromYawPitchRoll(_burnt * 3, _burnt * 9, 0) * Matrix4x4.CreateTranslation(at), _material);
    }

    /// <summary>Draws the charge, which faces the camera and pulses faster and faster.</summary>
    void DrawSwelling(Sketch sketch, Model charge, Vector3 place)
    {
        float throb = MathF.Sin(_burnt * _burnt * 30), size = 1.1f + 0.55f * _burnt;
        _material.TintColor = Palette.Coral;
        _material.TintAmount = 0.25f + 0.25f * throb;
        var shape = Matrix4x4.CreateScale(size - 0.06f * throb, size + 0.12f * throb, size - 0.06f * throb);
        sketch.Add(charge, shape * Matrix4x4.CreateRotationY(MathF.PI) * Matrix4x4.CreateTranslation(place), _material);
    }
}
