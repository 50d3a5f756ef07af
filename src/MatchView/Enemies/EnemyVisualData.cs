using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.MatchView;

/// The root of a foe's visual.
public sealed class EnemyVisualData : Component
{
    /// From its feet to the widgets above it, in units of the screen's layout.
    public required Vector2 TopWidgetOffset { get; init; }
    public required EnemyAnimations EnemyAnimations { get; init; }
    public required EntityShaker EntityShaker { get; init; }
    public required Node ParticlesSpawnPosition { get; init; }
}

public sealed class EnemyAnimations(Animator animator) : Component
{
    /// For whatever in the visual has something to say or show about it.
    public event Action? Died;

    public void Freeze() => animator.Speed = 0;

    public void Unfreeze() => animator.Speed = 1;

    public void Die() => Died?.Invoke();
}
