using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>
/// The banner that tells what has just happened. A new message replaces the old one.
/// It is animated without tweens, since a state that is applied again at every hit shows it again each time.
/// </summary>
public sealed class IngameNotificationWidget : BaseWidget
{
    const float UsualSeconds = 2.5f, ArriveSeconds = .25f, LeaveSeconds = .2f, HalfLife = .04f;

    [Assigned] internal IconWidget MessageIcon = null!;
    [Assigned] internal Label MessageLabel = null!;
    [Assigned] internal CanvasGroup Group = null!;

    float _age, _seconds, _lowered;

    /// <summary>
    /// Whether the banner shows a message that appears nowhere else, such as a defeat.
    /// Altered states have an icon, and are in the header too.
    /// </summary>
    internal bool TellsNews => Node.Active && !MessageIcon.Node.Active;

    /// <summary>Returns how far the banner moves down to make room above it, in layout units. A negative value moves it up.</summary>
    internal Func<float> Lowering { get; set; } = () => 0;

    /// <summary>Returns whether a menu hides the fight. The banner then stops showing altered states.</summary>
    internal Func<bool> IsFightHidden { get; set; } = () => false;

    public void Show(string text, float seconds = UsualSeconds) => ShowWithIcon(null, text, seconds);

    public void ShowWithIcon(string? iconName, string text, float seconds = UsualSeconds)
    {
        // A message that is already shown only stays longer.
        _age = Node.Active && MessageLabel.Text == text ? MathF.Min(_age, ArriveSeconds) : 0;
        _seconds = seconds;
        MessageLabel.Text = text;
        MessageIcon.Node.Active = !string.IsNullOrEmpty(iconName);
        MessageIcon.Load(iconName);
        Node.Active = true;
        _lowered = Lowering();
        Pose();
    }

    protected override void OnUpdate()
    {
        _age += Clock.Delta;
        if (!TellsNews && IsFightHidden()) _seconds = MathF.Min(_seconds, _age);
        _lowered = float.Lerp(Lowering(), _lowered, MathF.Pow(.5f, Clock.Delta / HalfLife));
        Pose();
    }

    protected override void DisposeInternal() => Node.Active = false;

    void Pose()
    {
        Node.LocalPosition = Vector3.UnitY * -_lowered;
        Node.LocalScale = new Vector3(float.Lerp(.6f, 1, Ease.OutBack.At(_age / ArriveSeconds)));
        Group.Alpha = Math.Clamp(1 - (_age - _seconds) / LeaveSeconds, 0, 1);
        if (Group.Alpha == 0) Node.Active = false;
    }
}
