using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.Motion;
using Gorvash.Engine.UI;
using Gorvash.Look;
using Gorvash.Sim;

namespace Gorvash.MatchView;

/// A state's icon, in a ring that runs down with its time. It pops up without a tween, since some states come anew with every hit.
sealed class AlteredStateWidget : BaseWidget
{
    const float PopSeconds = .3f;

    [Inject] readonly AlteredStatesUISettings _uiSettings = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Image Ring = null!;
    [Assigned] internal Label TimeLabel = null!;

    Func<eAlteredStateType, float> _secondsLeftOf = null!;
    eAlteredStateType _type;
    float _duration;

    public void SetData(AlteredStateSettings look, Func<eAlteredStateType, float> secondsLeftOf)
    {
        Icon.Load(look.simpleSprite);
        Ring.Colour = look.colour;
        _type = look.type;
        _secondsLeftOf = secondsLeftOf;
        _duration = 0;
        TickInternal(0);
    }

    protected override void TickInternal(float deltaTime)
    {
        var left = MathF.Max(0, _secondsLeftOf(_type));
        _duration = MathF.Max(_duration, left);
        Ring.FillAmount = BarFilling.Share(left, _duration);
        TimeLabel.Text = left < 1 ? "" : _uiSettings.GetTimeText((int)left);
        Node.LocalScale = new Vector3(Ease.OutBack.At(TimeElapsed / PopSeconds));
    }
}
