namespace Gorvash.Engine.Motion;

/// Hands its eased progress, from 0 to 1, to a function.
sealed class ValueTween(Node owner, float seconds, Action? begin, Action<float>? show) : Tween(owner)
{
    private protected override float Length => MathF.Max(0, seconds);

    private protected override void Begin() => begin?.Invoke();

    private protected override void Show(float time)
    {
        if (!Owner.IsGone) show?.Invoke(Ease.At(Length > 0 ? time / Length : 1, Overshoot));
    }
}
