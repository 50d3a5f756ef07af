/*
 * Turns mouse input into calls on the press, drag and wheel handlers under the pointer. `Dispatch`
 * is the entry: it first ends a press or drag that can't go on, then handles a press or movement,
 * the release and the wheel, in that order. Between calls, `_hit` keeps the node the finger came
 * down on, `_pressed` and `_dragged` the handlers that own the press and the drag, and `_inside`
 * whether the pressed control still has an exit to come. Handlers are found by climbing from the
 * hit node through its parents.
 */
using System.Numerics;

namespace Gorvash.Engine.UI;

/// <summary>Turns the mouse into a finger: hovering does nothing, and a pressed control keeps the finger until it lifts or drags.</summary>
sealed class PointerEvents
{
    readonly UIStage _stage;
    Node? _hit;
    IPressHandler? _pressed;
    IDragHandler? _dragged;
    bool _inside;
    Vector2 _pressedAt, _last;

    public PointerEvents(UIStage stage) => _stage = stage;

    float Scale => Scaler.ScaleFor(_stage.Tree.ScreenSize);

    internal void Dispatch(InputState input)
    {
        // Input counts y from the top, but nodes and events count it from the bottom: at a screen
        // height of 600, 100 becomes 500.
        var position = input.Pointer with { Y = _stage.Tree.ScreenSize.Y - input.Pointer.Y };
        var pointer = new PointerEvent(position, (position - _last) / Scale);
        _last = position;

        // Without a hit node, `Move` isn't called until the next press, so an interrupted finger
        // can't begin a drag.
        if (input.WasInterrupted) _hit = null;
        if (input.WasInterrupted || !Answers(_pressed)) CancelPress(pointer);
        if (input.WasInterrupted || !Answers(_dragged)) EndDrag(pointer);

        if (input.WasPressed(Key.MouseLeft)) Press(new PointerEvent(position));
        else if (_hit is not null && pointer.Delta != Vector2.Zero) Move(pointer);
        if (input.WasReleased(Key.MouseLeft)) Release(pointer);
        if (input.Wheel != 0) Turn(position, input.Wheel);
    }

    /// <summary>Returns the handler that a press at the pixel would go to, or null.</summary>
    internal IPressHandler? PressedAt(Vector2 position) =>
        Nearest<IPressHandler>(TargetAt(position)) is var found && Answers(found) && IsLet(found) ? found : null;

    internal bool CanDrag(Component handler, Vector2 position)
    {
        var around = Answering<IDragHandler>(TargetAt(position));
        while (around is not null && around != handler) around = Above(around);
        return around is not null;
    }

    void Press(PointerEvent pointer)
    {
        _hit = TargetAt(pointer.Position);
        _pressedAt = pointer.Position;
        // A press on empty space has no hit node and ends the editing too, hence the comparison
        // with true.
        if (_stage.Focus is { } focus && _hit?.IsWithin(focus.Node) != true) focus.StopEditing();
        for (var around = Answering<IDragHandler>(_hit); around is not null; around = Above(around)) around.OnTouched();

        _pressed = PressedAt(pointer.Position);
        _inside = true;
        _pressed?.OnPointerEnter(pointer);
        // The enter handler may have destroyed the control, so it is checked again before the next
        // call.
        Living(_pressed)?.OnPointerDown(pointer);
    }

    void Move(PointerEvent pointer)
    {
        if (_pressed is not null && _inside != IsOverPressed(pointer))
        {
            _inside = !_inside;
            if (_inside) _pressed.OnPointerEnter(pointer);
            else _pressed.OnPointerExit(pointer);
        }

        if (_dragged is null) BeginDrag(pointer);
        Living(_dragged)?.OnDrag(pointer);
    }

    void BeginDrag(PointerEvent pointer)
    {
        var travel = (pointer.Position - _pressedAt) / Scale;
        // The nearest handler's threshold decides, even if one above it then takes the drag. At a
        // scale of 2, 30 pixels are 15 units, too few for a threshold of 20.
        if (Answering<IDragHandler>(_hit) is not { } nearest || travel.Length() < nearest.DragThreshold) return;

        var taker = nearest;
        while (taker is not null && !taker.Likes(travel)) taker = Above(taker);
        _dragged = taker ?? nearest;
        // A press handler on the same node as the drag keeps its press. It still gets its up, but
        // no click, since `Release` clicks only if nothing is dragged.
        if (_pressed is Component pressed && pressed.Node != ((Component)_dragged).Node) CancelPress(pointer);
        Living(_dragged)?.OnBeginDrag(pointer);
    }

    void Release(PointerEvent pointer)
    {
        try
        {
            // This comes before the click, whose handler may change the filter.
            if (IsKeptFrom(pointer.Position)) _stage.Filter.Refuse();

            // The pressed control may have moved away or been covered while the finger stayed still.
            if (!IsOverPressed(pointer)) Leave(pointer);
            Living(_pressed)?.OnPointerUp(pointer);
            if (_inside && _dragged is null && Answers(_pressed)) _stage.Filter.Click(_pressed!, pointer);
        }
        finally
        {
            // A click handler may throw. The finger has been lifted anyway, and without this the mouse would go on dragging.
            var pressed = _inside ? _pressed : null;
            (_hit, _pressed) = (null, null);
            Living(pressed)?.OnPointerExit(pointer);
            EndDrag(pointer);
        }
    }

    void CancelPress(PointerEvent pointer)
    {
        Leave(pointer);
        (var pressed, _pressed) = (_pressed, null);
        Living(pressed)?.OnPointerUp(pointer);
    }

    void Leave(PointerEvent pointer)
    {
        (var wasInside, _inside) = (_inside, false);
        if (wasInside) Living(_pressed)?.OnPointerExit(pointer);
    }

    /// <summary>
    /// The field is cleared before the handler is called, so a handler that throws isn't told of
    /// the same end twice.
    /// </summary>
    void EndDrag(PointerEvent pointer)
    {
        (var dragged, _dragged) = (_dragged, null);
        Living(dragged)?.OnEndDrag(pointer);
    }

    void Turn(Vector2 position, float notches)
    {
        var handler = Answering<IWheelHandler>(TargetAt(position));
        while (handler is not null && !handler.OnWheel(notches)) handler = Above(handler);
    }

    Node? TargetAt(Vector2 position) => _stage.TargetAt(position);

    bool IsKeptFrom(Vector2 position) => _stage.Filter.IsOn && _dragged is null && PressedAt(position) is null;

    bool IsLet(object? handler) => handler is Component component && _stage.Filter.Lets(component.Node);

    bool IsOverPressed(PointerEvent pointer) => PressedAt(pointer.Position) == _pressed;

    static bool Answers(object? handler) => handler is Component { IsRunning: true } running && CanvasGroup.LetsAnswer(running.Node);

    /// <summary>
    /// Asks less than `Answers`: a control that has stopped running in mid-press still gets its
    /// exit and up, and only one that is gone is skipped.
    /// </summary>
    static T? Living<T>(T? handler) where T : class => handler is Component { IsGone: false } ? handler : null;

    T? Above<T>(T handler) where T : class => Answering<T>((handler as Component)!.Node.Parent);

    /// <summary>
    /// Climbs past handlers that don't answer or that the filter excludes. `PressedAt` instead
    /// gives up at the first running one, so a press on a control that doesn't answer isn't passed
    /// to a control around it.
    /// </summary>
    T? Answering<T>(Node? node) where T : class
    {
        if (Nearest<T>(node) is not { } handler) return null;
        return Answers(handler) && IsLet(handler) ? handler : Above(handler);
    }

    static T? Nearest<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<T>() is { } handler and Component { IsRunning: true }) return handler;
        return null;
    }
}
