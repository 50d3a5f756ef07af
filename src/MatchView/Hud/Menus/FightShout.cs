using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// "Fight!", in the moment from which the heroes move, and gone before anybody can stand behind it.
public sealed class FightShout : Component
{
    const float ArriveSeconds = .18f, StaySeconds = .45f, LeaveSeconds = .15f;

    [Assigned] internal CanvasGroup Group = null!;

    public void Play() => GorvashUIAnimations.BouncyScaleIn(Group, Eases.UsualOvershoot, ArriveSeconds)
        .PrependCallback(() => Node.Active = true)
        .AppendInterval(StaySeconds)
        .Append(UIAnimations.FadeOut(Group, LeaveSeconds));
}
