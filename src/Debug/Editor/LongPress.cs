using System.Numerics;

namespace Gorvash.Workshop;

/// The mouse button, held still for a second anywhere in the window. It counts once for each press.
sealed class LongPress(Action pressed) : Component
{
    const float TOGGLE_PRESS_TIME = 1, MAX_PRESS_DISTANCE_SQR = 4;

    float _pressTime;
    Vector2 _start;
    bool _isHandled;

    protected override void OnUpdate()
    {
        var input = Tree.Input;
        if (!input.IsDown(Key.MouseLeft))
        {
            _pressTime = 0;
            _isHandled = false;
            return;
        }

        if (_pressTime == 0) _start = input.Pointer;
        _pressTime += Clock.RealDelta;
        if (_isHandled || _pressTime < TOGGLE_PRESS_TIME) return;

        _isHandled = true;
        if (Vector2.DistanceSquared(input.Pointer, _start) < MAX_PRESS_DISTANCE_SQR) pressed();
    }
}
