using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A piece of the header, which slides up out of sight and drops back in.
sealed class GameplayHeaderElement(eGameplayHeaderState headerType) : Component
{
    const float Seconds = .3f, Lift = 140;

    Tween? _slide;
    float _shown = 1;

    public eGameplayHeaderState HeaderType => headerType;
    public eBasicVisualState? VisualState { get; private set; }

    CanvasGroup Group => field ??= Node.Add(new CanvasGroup());

    public void SetVisualState(eBasicVisualState state, bool instantly)
    {
        if (VisualState == state) return;
        VisualState = state;
        var shows = state == eBasicVisualState.IDLE;

        Group.BlocksPointer = shows;
        _slide?.Kill();
        _slide = Node.Tween(() => _shown, Pose, shows ? 1 : 0, Seconds).Eased(shows ? Ease.OutBack : Ease.OutCubic);
        if (instantly) _slide.Complete();
    }

    void Pose(float shown)
    {
        _shown = shown;
        Group.Alpha = MathF.Min(shown, 1);
        Node.LocalPosition = Vector3.UnitY * Lift * (1 - shown);
    }
}
