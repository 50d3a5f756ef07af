using Gorvash.Engine.Motion;

namespace Gorvash.Look;

/// A coming and going that a screen has composed for itself. Each function poses the screen for a moment from 0 to 1.
sealed class CinematicUIAnimation(float duration, Action<float> show, Action<float> hide) : UIVisibilityAnimationBase
{
    public override float Duration => duration;

    protected override Sequence ShowInternal() => Play(show);

    protected override Sequence HideInternal() => Play(hide).AppendCallback(() => Node.Active = false);

    Sequence Play(Action<float> pose) =>
        Node.Sequence().AppendCallback(() => Node.Active = true).Append(Node.Tween(duration, pose).Eased(Ease.Linear));
}
