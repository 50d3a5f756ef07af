using System.Numerics;

namespace Gorvash.Engine.UI;

/// Turns the mouse into one finger: nothing happens on hover, and what a press hits keeps the finger until it lifts or drags.
public sealed class PointerEvents
{
    readonly UIStage _stage;
    Node? _hit;
    IPressHandler? _pressed;
    IDragHandler? _dragged;
    bool _inside;
    Vector2 _pressedAt, _last;

    internal PointerEvents(UIStage stage) => _stage = stage;

    /// While set, only nodes of this name can be touched.
    public string? OnlyObjectNamed { get; set; }

    float Scale => Scaler.ScaleFor(_stage.Tree.ScreenSize);

    internal void Dispatch(InputState input)
    {
        var position = input.Pointer with { Y = _stage.Tree.ScreenSize.Y - input.Pointer.Y };
        var pointer = new PointerEvent(position, (position - _last) / Scale);
        _last = position;

        if (_pressed is Component { IsRunning: false }) CancelPress(pointer);
        if (_dragged is Component { IsRunning: false }) EndDrag(pointer);

        if (input.WasPressed(Key.MouseLeft)) Press(new PointerEvent(position));
        else if (_hit is not null && pointer.Delta != Vector2.Zero) Move(pointer);
        if (input.WasReleased(Key.MouseLeft)) Release(pointer);
        if (input.Wheel != 0) Turn(position, input.Wheel);
    }

    void Press(PointerEvent pointer)
    {
        (_hit, _pressedAt) = (TargetAt(pointer.Position), pointer.Position);
        if (_stage.Focus is { } focus && _hit?.IsWithin(focus.Node) != true) focus.StopEditing();
        for (var around = Nearest<IDragHandler>(_hit); around is not null; around = Above(around)) around.OnTouched();

        (_pressed, _inside) = (Nearest<IPressHandler>(_hit), true);
        _pressed?.OnPointerEnter(pointer);
        _pressed?.OnPointerDown(pointer);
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
        _dragged?.OnDrag(pointer);
    }

    void BeginDrag(PointerEvent pointer)
    {
        var travel = (pointer.Position - _pressedAt) / Scale;
        if (Nearest<IDragHandler>(_hit) is not { } nearest || travel.Length() < nearest.DragThreshold) return;

        var taker = nearest;
        while (taker is not null && !taker.Likes(travel)) taker = Above(taker);
        _dragged = taker ?? nearest;
        if (_pressed is Component pressed && pressed.Node != ((Component)_dragged).Node) CancelPress(pointer);
        _dragged.OnBeginDrag(pointer);
    }

    void Release(PointerEvent pointer)
    {
        if (_pressed is { } pressed)
        {
            // What was pressed may have moved away, or been covered, under a finger that kept still.
            if (!IsOverPressed(pointer)) Leave(pointer);
            pressed.OnPointerUp(pointer);
            if (_inside && _dragged is null && ((Component)pressed).IsRunning) pressed.OnPointerClick(pointer);
            Leave(pointer);
        }

        EndDrag(pointer);
        (_hit, _pressed) = (null, null);
    }

    void CancelPress(PointerEvent pointer)
    {
        Leave(pointer);
        if (_pressed is Component { IsGone: false }) _pressed.OnPointerUp(pointer);
        _pressed = null;
    }

    void Leave(PointerEvent pointer)
    {
        if (_inside && _pressed is Component { IsGone: false }) _pressed.OnPointerExit(pointer);
        _inside = false;
    }

    void EndDrag(PointerEvent pointer)
    {
        if (_dragged is Component { IsGone: false }) _dragged.OnEndDrag(pointer);
        _dragged = null;
    }

    void Turn(Vector2 position, float notches)
    {
        var handler = Nearest<IWheelHandler>(TargetAt(position));
        while (handler is not null && !handler.OnWheel(notches)) handler = Above(handler);
    }

    internal Node? TargetAt(Vector2 position) => _stage.TargetAt(position, OnlyObjectNamed);

    bool IsOverPressed(PointerEvent pointer) => Nearest<IPressHandler>(TargetAt(pointer.Position)) == _pressed;

    T? Above<T>(T handler) where T : class => Nearest<T>((handler as Component)!.Node.Parent);

    T? Nearest<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            if (node.Get<T>() is { } handler and Component { IsRunning: true } && (OnlyObjectNamed ?? node.Name) == node.Name)
                return handler;
        return null;
    }
}
