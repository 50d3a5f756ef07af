using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;

namespace Gorvash.Look;

/// <summary>
/// A notice that is visible while the player's connection is lost. It is small and calm, since most connections recover by themselves. Only
/// after a while does it also say what to do. It uses real time, as the match may stand still.
/// </summary>
public sealed class ReconnectingWidget : Component
{
    const float FadeSeconds = .25f, PatienceSeconds = 8;

    /// <summary>
    /// The notice appears after `StutterSeconds`, as a game that stutters also has to catch up, but only briefly. It stays for
    /// `LingerSeconds` after the connection is back, since what was missed takes a moment to arrive.
    /// </summary>
    const float StutterSeconds = .3f, LingerSeconds = .7f;

    [Inject(Optional = true)] readonly IMatchLines? _lines = null;

    [Assigned] public CanvasGroup Group = null!;
    [Assigned] public Node Hint = null!;

    Place? _place;
    float _seconds, _calm;

    /// <summary>Returns the notice's current place, for a notice that has to make room for other things. Null if it never moves.</summary>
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
