using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// The time left. The last seconds beat in red.
public sealed class TimerWidget : Component
{
    const int UrgentSeconds = 10;

    [Assigned] internal Label TimerLabel = null!;

    int _shown = -1;

    /// A negative time changes nothing.
    public void Refresh(int secondsLeft)
    {
        if (secondsLeft < 0 || secondsLeft == _shown) return;
        _shown = secondsLeft;

        var isUrgent = secondsLeft is > 0 and <= UrgentSeconds;
        TimerLabel.Text = secondsLeft.ToCronometer(leftSideFormat: "00");
        TimerLabel.Colour = isUrgent ? Theme.Coral : Theme.Cream;
        if (isUrgent) TimerLabel.Node.Punch(.2f, .4f);
    }
}
