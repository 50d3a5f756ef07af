using System.Numerics;

namespace Gorvash.Engine.UI;

/// `Position` is in window pixels, y up (`Rect.ToLocal` takes it); `Delta` is the way since the last event, in units.
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta = default);

/// Makes its node's rectangle something that the pointer can hit. Pictures and labels by themselves are not.
public interface IPointerTarget;

/// A press goes to the nearest of these on or above the node that was hit.
/// In order: enter, down; exit and enter as the finger leaves and returns; up, click if it is still inside, exit.
/// When something else takes the finger for a drag: exit, up.
public interface IPressHandler : IPointerTarget
{
    void OnPointerDown(PointerEvent pointer);
    void OnPointerUp(PointerEvent pointer) { }
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    void OnPointerClick(PointerEvent pointer) { }
}

/// A drag goes to the nearest of these that likes its direction, or else to the nearest.
public interface IDragHandler : IPointerTarget
{
    /// How many units the finger travels before a press becomes a drag.
    float DragThreshold => 0;

    bool Likes(Vector2 travel) => true;

    /// A finger has come down on or within it, and may go on to drag.
    void OnTouched() { }

    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}

public interface IWheelHandler : IPointerTarget
{
    /// Returns false to leave the turn to a handler further up.
    bool OnWheel(float notches);
}

/// Keeps the pointer from what lies behind: the veil of a popup.
public sealed class PointerShield : Component, IPointerTarget;

/// Something that may be under way, and that Escape ends before it leads anywhere else.
public interface IEscapeHandler
{
    /// Returns false to leave the key to others.
    bool OnEscape();
}

/// Lets keys work something on the screen. Called before any update of a picture, so that what it does shows in that picture.
public interface IKeyHandler
{
    /// While the player types into a field, or the input filter leaves this node out, no key is down here.
    void OnKeys(InputState keys);
}
