namespace Gorvash.Engine.UI;

/// <summary>Makes its rectangle clickable. It has no look of its own.</summary>
public class Button : Component, IPressHandler
{
    public event Action? Clicked;

    public bool Interactable { get; set; } = true;

    /// <summary>Whether a finger is down on the button.</summary>
    public bool IsPressed { get; private set; }

    void IPressHandler.OnPointerEnter(PointerEvent pointer) => IsPressed = Interactable;
    void IPressHandler.OnPointerDown(PointerEvent pointer) { }
    void IPressHandler.OnPointerExit(PointerEvent pointer) => IsPressed = false;

    void IPressHandler.OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) OnClicked();
    }

    protected virtual void OnClicked() => Clicked?.Invoke();
}
