using System.Numerics;
using Gorvash.Client.UI;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Client.MatchView;

/// Keeps the group on its node in sight until the player has steered for a moment.
sealed class SteeringHint(JoystickPositionBehaviour stick) : BaseWidget
{
    const float LearnedAfterSeconds = .6f, FadeSeconds = .4f;

    float _steered;

    protected override void TickInternal(float deltaTime)
    {
        if (_steered >= LearnedAfterSeconds || stick.Value == Vector2.Zero) return;
        _steered += deltaTime;
        if (_steered >= LearnedAfterSeconds) Node.Require<CanvasGroup>().TweenFade(0, FadeSeconds);
    }
}
