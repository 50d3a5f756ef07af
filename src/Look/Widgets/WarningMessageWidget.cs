using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>A few words on why something can't be done. They pop up, stay for a moment and float away.</summary>
public sealed class WarningMessageWidget : BaseWidget
{
    const float ArriveSeconds = .2f, LeaveSeconds = .3f, Rise = 40;

    [Assigned] public Label MessageLabel = null!;
    [Assigned] public CanvasGroup Group = null!;

    Sequence? _sequence;

    public float StaySeconds { get; set; } = 1.8f;

    public void Show(string text)
    {
        MessageLabel.Text = text;
        Node.Active = true;
        Node.LocalPosition = Vector3.Zero;

        _sequence?.Kill();
        _sequence = GorvashUIAnimations.BouncyScaleIn(Group, Eases.UsualOvershoot, ArriveSeconds)
            .AppendInterval(StaySeconds)
            .Append(UIAnimations.FadeOut(Group, LeaveSeconds))
            .Join(Node.Tween(LeaveSeconds, t => Node.LocalPosition = Vector3.UnitY * Rise * t));
    }
}
