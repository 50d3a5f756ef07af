using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.MatchView;

/// <summary>Fades its node while a fighter stands behind it. The node must not have a `CanvasGroup` of its own.</summary>
sealed class SeeThrough : Component
{
    const float FadePerSecond = 4;

    CanvasGroup _group = null!;

    /// <summary>What covers, if that is only a part of the node.</summary>
    public Node? Area { get; init; }

    /// <summary>As long as this gives an alpha, that holds, whoever stands behind it.</summary>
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
