using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// <summary>Shows the time left. In the last seconds it pulses in red.</summary>
public sealed class TimerWidget : Component
{
    [Assigned] internal Label TimerLabel = null!;

    int _shown = -1;

    public int UrgentSeconds { get; init; } = 10;

    /// <summary>A negative time changes nothing.</summary>
    public void Refresh(int secondsLeft)
    {
        if (secondsLeft < 0 || secondsLeft == _shown) return;
        _shown = secondsLeft;

        var isUrgent = secondsLeft <= UrgentSeconds;
        TimerLabel.SetMatchTime(secondsLeft);
        TimerLabel.Colour = isUrgent ? Theme.Coral : Theme.Cream;
        if (isUrgent) TimerLabel.Node.Punch(.2f, .4f);
    }
}
