using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.World;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>The root of an attack's visual, with the ids of the effects at its start, its impacts and its end.</summary>
class AttackViewData : Component
{
    const float ShrinkSeconds = 0.15f;

    Vector3 _lastSize;
    float _shrinkLeft;
    Action<AttackViewData>? _whenShrunk;

    /// <summary>The visual's id, which is the key of its pool.</summary>
    public string AttackId { get; set; } = "";

    public AttackViewVerticalController? VerticalController { get; init; }

    /// <summary>
    /// Whether the attack covers a part of the floor for some time. Its visual then shrinks away at the end. Those of other attacks vanish,
    /// since the effect of the impact takes their place.
    /// </summary>
    public bool IsArea { get; init; }

    /// <summary>Multiplies the attack's size, axis by axis.</summary>
    public Vector3 ScaleMask { get; init; } = Vector3.One;

    /// <summary>A mark on the floor whose colour tells hostile attacks from the player's own.</summary>
    public FloorMarker? SideMarker { get; init; }
    /// <summary>Whether `SideMarker` is hidden for the player's own attacks.</summary>
    public bool MarksOnlyDanger { get; set; }

    public LandingMark? LandingMark { get; init; }

    public string RightStartParticles { get; init; } = ParticleUtils.NONE;
    public string LeftStartParticles { get; init; } = ParticleUtils.NONE;
    public bool StartParticlesFollowPlayer { get; init; }
    public string ImpactParticles { get; init; } = ParticleUtils.NONE;
    public string EndParticles { get; init; } = ParticleUtils.NONE;

    public virtual string StartParticles => StartsLeft ? LeftStartParticles : RightStartParticles;

    protected bool StartsLeft => AttackCount % 2 != 0 && LeftStartParticles != ParticleUtils.NONE;
    protected bool IsDefinitiveActive { get; private set; }
    int AttackCount { get; set; }

    List<Visual> Visuals => field ??= Node.GetAllInChildren<Visual>();

    /// <summary>Stores the owner's state at the time of the attack: whether its ultimate was active, and its number of attacks.</summary>
    public void SetData(bool isDefinitiveActive, int attackCount) => (IsDefinitiveActive, AttackCount) = (isDefinitiveActive, attackCount);

    public void SetSize(Vector3 size)
    {
        Node.LocalScale = size * ScaleMask;
        VerticalController?.SetPosition(VerticalController.Travelled);
    }

    public void SetHostile(bool hostile)
    {
        var colour = hostile ? Palette.Coral : Palette.Mint;
        LandingMark?.Colour = colour;
        if (SideMarker is not { } marker) return;

        marker.Enabled = hostile || !MarksOnlyDanger;
        (marker.Fill, marker.Edge) = (colour.WithAlpha(marker.Fill.A), colour.WithAlpha(marker.Edge.A));
    }

    public void SetVerticalControllerData(Vector3 spawnPoint, Vector2 targetPoint) =>
        VerticalController?.Begin(new Vector2(spawnPoint.X, spawnPoint.Z), targetPoint);

    /// <summary>Shows where a lobbed attack will land, and how far its blast reaches.</summary>
    public void ShowTarget(Vector2 point, float radius) => LandingMark?.Show(point, radius);

    /// <summary>Shrinks the visual to nothing, and then calls `whenShrunk`.</summary>
    public void ShrinkAway(Action<AttackViewData> whenShrunk) =>
        (_lastSize, _shrinkLeft, _whenShrunk) = (Node.LocalScale, ShrinkSeconds, whenShrunk);

    /// <summary>Clears particles and trails, so that a reused visual shows nothing of its last flight.</summary>
    public void TryClearParticlesAndTrail()
    {
        foreach (var visual in Visuals)
        {
            if (visual is Trail trail) trail.Clear();
            if (visual is not Particles particles) continue;
            particles.Clear();
            if (particles.IsRunning) particles.Play();
        }
    }

    protected override void OnLateUpdate()
    {
        if (_whenShrunk is not { } whenShrunk) return;

        _shrinkLeft -= Clock.Delta;
        if (_shrinkLeft > 0)
        {
            Node.LocalScale = _lastSize * Ease.OutQuad.At(_shrinkLeft / ShrinkSeconds);
            return;
        }

        _whenShrunk = null;
        whenShrunk(this);
    }
}

/// <summary>An attack's visual that has other start effects while its owner's ultimate is active.</summary>
sealed class WithDefinitiveAttackViewData : AttackViewData
{
    public string StartWithDefinitiveParticles { get; init; } = ParticleUtils.NONE;
    public string LeftStartWithDefinitiveParticles { get; init; } = ParticleUtils.NONE;

    public override string StartParticles =>
        !IsDefinitiveActive ? base.StartParticles : StartsLeft ? LeftStartWithDefinitiveParticles : StartWithDefinitiveParticles;
}
