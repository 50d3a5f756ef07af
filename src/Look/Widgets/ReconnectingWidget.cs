using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// Says that the player's line is cut, for as long as it is. Calm and small, since most lines heal by themselves; only when it takes
/// longer does it also say what to do. It keeps its own time, as the match may stand still.
/// </summary>
public sealed class ReconnectingWidget : Component
{
    const float FadeSeconds = .25f, PatienceSeconds = 8;

    /// <summary>A game that stutters has to catch up too, which is soon over. A line that is back takes a moment to bring what was missed.</summary>
    const float StutterSeconds = .3f, LingerSeconds = .7f;

    [Inject(Optional = true)] readonly IMatchLines? _lines = null;

    [Assigned] public CanvasGroup Group = null!;
    [Assigned] public Node Hint = null!;

    Place? _place;
    float _seconds, _calm;

    /// <summary>For a notice that has to make way for what comes and goes around it.</summary>
    public Func<Place>? Where { get; set; }

    protected override void OnUpdate()
    {
        var isCut = _lines?.IsReconnecting == true;
        _calm = isCut ? 0 : _calm + Clock.RealDelta;
        if (isCut) _seconds += MathF.Min(Clock.RealDelta, StutterSeconds / 2);
        else if (_calm > LingerSeconds) _seconds = 0;

        var isShown = _seconds > StutterSeconds;
        if (isShown) Hint.Active = _seconds >= PatienceSeconds;

        var step = Clock.RealDelta / FadeSeconds;
        Group.Alpha = Math.Clamp(Group.Alpha + (isShown ? step : -step), 0, 1);
        if (Where?.Invoke() is not { } place || place == _place) return;

        _place = place;
        Node.Rect.MoveTo(place);
    }
}
