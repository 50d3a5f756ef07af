using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// Says that the player's line is cut, for as long as it is. Calm and small, since most lines heal by themselves; only when it takes
/// longer does it also say what to do. It keeps its own time, as the match may stand still.
public sealed class ReconnectingWidget : Component
{
    const float FadeSeconds = .25f, PatienceSeconds = 8;

    /// A line that is back takes a moment to bring what was missed, and the notice doesn't blink for that.
    const float LingerSeconds = .7f;

    [Inject(Optional = true)] readonly IMatchLines? _lines = null;

    [Assigned] public CanvasGroup Group = null!;
    [Assigned] public Node Hint = null!;

    Place? _place;
    float _seconds, _calm = LingerSeconds;

    /// For a notice that has to make way for what comes and goes around it.
    public Func<Place>? Where { get; set; }

    protected override void OnUpdate()
    {
        _calm = _lines?.IsReconnecting == true ? 0 : _calm + Clock.RealDelta;
        var isCut = _calm < LingerSeconds;
        _seconds = isCut ? _seconds + Clock.RealDelta : 0;
        if (isCut) Hint.Active = _seconds >= PatienceSeconds;

        var step = Clock.RealDelta / FadeSeconds;
        Group.Alpha = Math.Clamp(Group.Alpha + (isCut ? step : -step), 0, 1);
        if (Where?.Invoke() is not { } place || place == _place) return;

        _place = place;
        Node.Rect.MoveTo(place);
    }
}
