using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Fades its node while a fighter stands behind it. The node must not have a `CanvasGroup` of its own.</summary>
sealed class SeeThrough : Component
{
    const float FadePerSecond = 4;

    CanvasGroup _group = null!;

    /// <summary>The part of the node that covers the arena, or null for the whole node.</summary>
    public Node? Area { get; init; }

    /// <summary>Returns a fixed alpha, or null if the alpha depends on who stands behind the node.</summary>
    public Func<float?>? Fixed { get; init; }

    public float Alpha => _group.Alpha;
    public Box InWindow => (Area ?? Node).Rect.InWindow;

    public void Approach(float alpha)
    {
        var step = FadePerSecond * Clock.Delta;
        _group.Alpha += Math.Clamp((Fixed?.Invoke() ?? alpha) - _group.Alpha, -step, step);
    }

    protected override void OnCreated() => _group = Node.Add(new CanvasGroup());
}
