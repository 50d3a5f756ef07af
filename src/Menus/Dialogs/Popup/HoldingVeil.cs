namespace Gorvash.Menus;

/// <summary>
/// Dims a screen while a script with a hint locks its buttons, so that the locked buttons look locked. The target of the hand is drawn
/// above this veil. The large box has a darker veil of its own.
/// </summary>
sealed class HoldingVeil(DialogPopup popup) : Component
{
    const float Ink = .45f, FadeSeconds = .2f;

    [Inject] readonly UIStage _stage = null!;
    [Inject(Optional = true)] readonly GorvashUISystem? _uiSystem = null;

    CanvasGroup _group = null!;

    /// <summary>Whether the veil is visible. It never is in a match, where the player goes on steering during a hint.</summary>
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
