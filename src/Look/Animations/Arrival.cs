using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Animates its node whenever it is enabled: the node moves in from an offset, grows from another scale, or both, with a slight overshoot.
/// </summary>
public sealed class Arrival(float right = 0, float up = 0, float scale = 1) : Component
{
    const float Duration = .3f;

    Tween? _tween;

    public float Delay { get; init; }

    /// <summary>Extra delay in seconds for each sibling before the node, so that the items of a list appear one after another.</summary>
    public float Stagger { get; init; }

    /// <summary>Plays only the first time that the node is enabled.</summary>
    public bool IsOnce { get; init; }

    protected override void OnEnabled()
    {
        if (IsOnce && _tween is not null) return;

        var group = Node.Get<CanvasGroup>() ?? Node.Add(new CanvasGroup());
        void Pose(float t)
        {
            Node.LocalPosition = new Vector3(right, up, 0) * (1 - t);
            Node.LocalScale = new Vector3(float.Lerp(scale, 1, t));
            group.Alpha = MathF.Min(1, t * 1.5f);
        }

        Pose(0);
        _tween = Node.Tween(Duration, Pose).Eased(Ease.OutBack).Delayed(Delay + Stagger * Node.SiblingIndex).InRealTime();
    }

    protected override void OnDisabled()
    {
        if (IsOnce) _tween?.Complete();
        else _tween?.Kill();
    }
}
