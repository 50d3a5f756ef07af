using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Look;

namespace Gorvash.MatchView;

/// A state's icon, in a ring that runs down with its time.
sealed class AlteredStateWidget : BaseWidget
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Image Ring = null!;
    [Assigned] internal Label TimeLabel = null!;

    Func<float> _secondsLeft = null!;
    float _duration;
    int? _shownSeconds;

    public void SetData(AlteredStateSettings look, Func<float> secondsLeft)
    {
        Icon.Load(look.simpleSprite);
        Ring.Colour = look.colour;
        _secondsLeft = secondsLeft;
        _duration = 0;
        TickInternal(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        var left = MathF.Max(0, _secondsLeft());
        _duration = MathF.Max(_duration, left);
        Ring.FillAmount = BarFilling.Share(left, _duration);
        if (_shownSeconds == (int)left) return;

        _shownSeconds = (int)left;
        TimeLabel.Text = left < 1 ? "" : ((int)left).ToShortReadableTime(_texts, maxTimeUnits: 2);
    }
}
