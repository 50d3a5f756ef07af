namespace Gorvash.Menus;

/// <summary>Lets the player turn a toy around. Left alone, it faces the front again.</summary>
sealed class SpinByDrag(CharacterDisplayerView toy) : Component, IDragHandler
{
    const float DegreesPerUnit = .5f, SecondsToResetRotation = 2, ResetSeconds = .5f;

    Tween? _return;

    /// <summary>Large enough that a click on the toy still counts as one if the pointer moves a little.</summary>
    float IDragHandler.DragThreshold => 12;

    public void Reset()
    {
        _return?.Kill();
        toy.Turn = 0;
    }

    void IDragHandler.OnBeginDrag(PointerEvent pointer) => _return?.Kill();

    /// <summary>Turns the toy. The angle is kept within half a turn, so that the toy turns back the short way.</summary>
    void IDragHandler.OnDrag(PointerEvent pointer) => toy.Turn = MathF.IEEERemainder(toy.Turn - pointer.Delta.X * DegreesPerUnit, 360);

    void IDragHandler.OnEndDrag(PointerEvent pointer) =>
        _return = Node.Tween(() => toy.Turn, degrees => toy.Turn = degrees, 0, ResetSeconds).Delayed(SecondsToResetRotation);
}
