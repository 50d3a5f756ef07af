using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Fades out the hint on its node once the player has steered for a moment, or has had enough time to read it.</summary>
sealed class SteeringHint(JoystickPositionBehaviour stick, CanvasGroup controls) : BaseWidget
{
    const float LearnedAfterSeconds = .6f, LongestSeconds = 10, FadeSeconds = .4f;

    float _steered, _waited;

    bool IsDone => _steered >= LearnedAfterSeconds || _waited >= LongestSeconds;

    protected override void TickInternal(float deltaTime)
    {
        if (IsDone || controls.Alpha == 0) return;
        _waited += deltaTime;
        if (stick.Value != Vector2.Zero) _steered += deltaTime;
        if (IsDone) Node.Require<CanvasGroup>().TweenFade(0, FadeSeconds);
    }
}
