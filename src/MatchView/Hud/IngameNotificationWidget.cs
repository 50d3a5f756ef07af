using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The banner that tells what has just happened. A new message takes the place of the old.
public sealed class IngameNotificationWidget : BaseWidget
{
    const float UsualSeconds = 2.5f, ArriveSeconds = .25f, LeaveSeconds = .2f;

    [Assigned] internal IconWidget MessageIcon = null!;
    [Assigned] internal Label MessageLabel = null!;
    [Assigned] internal CanvasGroup Group = null!;

    Sequence? _sequence;

    public void Show(string text, float seconds = UsualSeconds) => ShowWithIcon(null, text, seconds);

    public void ShowWithIcon(string? iconName, string text, float seconds = UsualSeconds)
    {
        MessageLabel.Text = text;
        MessageIcon.Node.Active = !string.IsNullOrEmpty(iconName);
        MessageIcon.Load(iconName);
        Node.Active = true;
        Node.LocalScale = new Vector3(.6f);
        Group.Alpha = 1;

        _sequence?.Kill();
        _sequence = Node.Sequence()
            .Append(Node.TweenScale(1, ArriveSeconds).Eased(Ease.OutBack))
            .Insert(seconds, Group.TweenFade(0, LeaveSeconds))
            .AppendCallback(() => Node.Active = false);
    }

    protected override void DisposeInternal() => _sequence?.Complete();
}
