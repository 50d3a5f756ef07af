using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>`Position` is in window pixels, y up (`Rect.ToLocal` takes it); `Delta` is the way since the last event, in units.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta = default);

/// <summary>Makes its node's rectangle something that the pointer can hit. Pictures and labels by themselves are not.</summary>
public interface IPointerTarget;

/// <summary>
/// A press goes to the nearest of these on or above the node that was hit.
/// In order: enter, down; exit and enter as the finger leaves and returns; up, click if it is still inside, exit.
/// When something else takes the finger for a drag: exit, up.
/// </summary>
public interface IPressHandler : IPointerTarget
{
    void OnPointerDown(PointerEvent pointer);
    void OnPointerUp(PointerEvent pointer) { }
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    void OnPointerClick(PointerEvent pointer) { }
}

/// <summary>A drag goes to the nearest of these that likes its direction, or else to the nearest.</summary>
public interface IDragHandler : IPointerTarget
{
    /// <summary>How many units the finger travels before a press becomes a drag.</summary>
    float DragThreshold => 0;

    bool Likes(Vector2 travel) => true;

    /// <summary>A finger has come down on or within it, and may go on to drag.</summary>
    void OnTouched() { }

    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}

public interface IWheelHandler : IPointerTarget
{
    /// <summary>Returns false to leave the turn to a handler further up.</summary>
    bool OnWheel(float notches);
}

/// <summary>Keeps the pointer from what lies behind: the veil of a popup.</summary>
public sealed class PointerShield : Component, IPointerTarget;

/// <summary>Something that may be under way, and that Escape ends before it leads anywhere else.</summary>
public interface IEscapeHandler
{
    /// <summary>Returns false to leave the key to others.</summary>
    bool OnEscape();
}

/// <summary>Lets keys work something on the screen. Called before any update of a picture, so that what it does shows in that picture.</summary>
public interface IKeyHandler
{
    /// <summary>While the player types into a field, or the input filter leaves this node out, no key is down here.</summary>
    void OnKeys(InputState keys);
}
