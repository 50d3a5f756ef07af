using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>`Position` is in window pixels, y up, as for `Rect.ToLocal`. `Delta` is the movement since the last event, in units.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 Delta = default);

/// <summary>Makes its node's rectangle catch the pointer. Images and labels alone let the pointer through.</summary>
public interface IPointerTarget;

/// <summary>
/// Receives presses. A press goes to the nearest handler on or above the node that was hit.
/// The order is: enter, down; exit and enter as the finger leaves and returns; up, click if it is still inside, exit.
/// If a drag handler on another node takes over the finger: exit, up.
/// </summary>
public interface IPressHandler : IPointerTarget
{
    void OnPointerDown(PointerEvent pointer);
    void OnPointerUp(PointerEvent pointer) { }
    void OnPointerEnter(PointerEvent pointer) { }
    void OnPointerExit(PointerEvent pointer) { }
    void OnPointerClick(PointerEvent pointer) { }
}

/// <summary>Receives drags. A drag goes to the nearest handler that likes its direction, or if none does, to the nearest one.</summary>
public interface IDragHandler : IPointerTarget
{
    /// <summary>How many units the finger travels before a press becomes a drag.</summary>
    float DragThreshold => 0;

    bool Likes(Vector2 travel) => true;

    /// <summary>Called when a finger comes down on the node or on one below it. A drag may follow.</summary>
    void OnTouched() { }

    void OnBeginDrag(PointerEvent pointer) { }
    void OnDrag(PointerEvent pointer);
    void OnEndDrag(PointerEvent pointer) { }
}

public interface IWheelHandler : IPointerTarget
{
    /// <summary>Returns false to pass the turn of the wheel on to a handler further up the tree.</summary>
    bool OnWheel(float notches);
}

/// <summary>Keeps the pointer from everything behind its node's rectangle. Used behind popups.</summary>
public sealed class PointerShield : Component, IPointerTarget;

/// <summary>An action that Escape cancels while it is in progress, before the key does anything else.</summary>
public interface IEscapeHandler
{
    /// <summary>Returns false to leave the key to others.</summary>
    bool OnEscape();
}

/// <summary>Reacts to keys. Called before the updates of each step, so that the effect shows in the same picture.</summary>
public interface IKeyHandler
{
    /// <summary>While the player types into a field, or the input filter excludes this node, `keys` has no key down.</summary>
    void OnKeys(InputState keys);
}
