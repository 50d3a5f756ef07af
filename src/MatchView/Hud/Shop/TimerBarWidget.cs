using Gorvash.Engine;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// How long the shop stays open. The bar turns from sky to coral towards the end.
public sealed class TimerBarWidget : Component
{
    const float UrgentShare = .3f;

    [Assigned] internal BarFilling Filling = null!;
    [Assigned] internal TimerWidget Seconds = null!;

    public void Refresh(TimerBarUIModel model)
    {
        if (model.currentSeconds < 0) return;
        Filling.Value = BarFilling.Share(model.currentSeconds, model.maxSeconds);
        Filling.Colour = Colour.Lerp(Theme.Coral, Theme.Sky, Math.Clamp((Filling.Value - UrgentShare) * 10, 0, 1));
        Seconds.Refresh((int)model.currentSeconds);
    }
}
