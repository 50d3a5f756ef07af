namespace Gorvash.Menus;

/// <summary>
/// Lies over a screen while a script with a hint holds its buttons, so that those which do nothing look so. What the hand points at
/// is lifted over it. The large box brings a darker one of its own.
/// </summary>
sealed class HoldingVeil(DialogPopup popup) : Component
{
    const float Ink = .45f, FadeSeconds = .2f;

    [Inject] readonly UIStage _stage = null!;
    [Inject(Optional = true)] readonly GorvashUISystem? _uiSystem = null;

    CanvasGroup _group = null!;

    /// <summary>In a match the player goes on steering meanwhile.</summary>
    bool IsShown => !popup.Background.Active
        && _uiSystem is { UIContainer.Active: true }
        && !string.IsNullOrEmpty(_stage.Filter.ClickableObject);

    public static Node Layout(DialogPopup popup)
    {
        var veil = new HoldingVeil(popup);
        return new Node("HoldingVeil") {
            veil,
            new CanvasGroup { Alpha = 0, BlocksPointer = false }.As(out veil._group),
            Panels.Veil(Ink),
        };
    }

    protected override void OnUpdate()
    {
        var step = Clock.RealDelta / FadeSeconds;
        _group.Alpha = Math.Clamp(_group.Alpha + (IsShown ? step : -step), 0, 1);
    }
}
