using System.Numerics;
using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The root of a foe's visual.
sealed class EnemyVisualData : Component
{
    /// From its feet to the widgets above it, in units of the screen's layout.
    public required Vector2 TopWidgetOffset { get; init; }
    public required EnemyAnimations EnemyAnimations { get; init; }
    public required EntityShaker EntityShaker { get; init; }
    public required Node ParticlesSpawnPosition { get; init; }

    /// Shown while its shield is up.
    public required Node Shield { get; init; }

    /// The effect of its own end, beside the one that all foes share.
    public required string DeathParticles { get; init; }
}

sealed class EnemyAnimations(FoePuppet puppet) : Component
{
    /// For whatever in the visual has something to say or show about it.
    public event Action? Died;

    public void Attack() => puppet.Attack();

    public void Touch() => puppet.Touch();

    public void Hit() => puppet.Flinch();

    public void Freeze() => puppet.Animator.Speed = 0;

    public void Unfreeze() => puppet.Animator.Speed = 1;

    public void Die() => Died?.Invoke();
}
