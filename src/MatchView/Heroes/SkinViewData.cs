using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.MatchView;

/// The root of a hero's skin: where widgets and effects attach to it, and which shield effects it uses.
sealed class SkinViewData(string shieldSuffix = "") : Component
{
    public const string ShieldActivate = "SHIELD_ACTIVATE_SKIN_", ShieldDeactivate = "SHIELD_DEACTIVATE_SKIN_";
    public const string ShieldHit = "SHIELD_HIT_SKIN_", ShieldIdle = "SHIELD_IDLE_SKIN_", DefaultShield = "DEFAULT";

    public string CharacterType => Node.Name;

    /// From its feet to the widgets above it, in units of the screen's layout.
    public required Vector2 TopWidgetOffset { get; init; }
    public float TargetIndicatorScale { get; init; } = 1.03f;

    public required CharacterAnimations CharacterAnimations { get; init; }
    public required EntityShaker EntityShaker { get; init; }

    /// Where souls fly to.
    public required Node TargetPoint { get; init; }
    public required Node ParticlesSpawnPosition { get; init; }

    public string ParticlesShieldSuffix { get; } = shieldSuffix is "" ? DefaultShield : shieldSuffix;
    public string ParticlesShieldActivate => field ??= ShieldActivate + ParticlesShieldSuffix;
    public string ParticlesShieldDeactivate => field ??= ShieldDeactivate + ParticlesShieldSuffix;
    public string ParticlesShieldHit => field ??= ShieldHit + ParticlesShieldSuffix;
    public string ParticlesShieldIdle => field ??= ShieldIdle + ParticlesShieldSuffix;
}
