using System.Numerics;

namespace Gorvash.Debug;

/// <summary>Keys that are held together, and what they do.</summary>
sealed record EditorShortcutHandler(Key[] Keys, string CallbackName, Action Callback)
{
    public override string ToString() => $"{string.Join('+', Keys)}  {CallbackName}";
}

/// <summary>A shortcut fires when the last of its keys goes down, whichever that is.</summary>
sealed class EditorShortcutService(params EditorShortcutHandler[] handlers) : Component
{
    public IReadOnlyList<EditorShortcutHandler> Handlers => handlers;

    protected override void OnUpdate()
    {
        var input = Tree.Input;
        foreach (var handler in handlers)
            if (handler.Keys.All(IsHeld) && handler.Keys.Any(input.WasPressed)) handler.Callback();

        // A tap can begin and end within one long picture.
        bool IsHeld(Key key) => input.IsDown(key) || input.WasPressed(key);
    }
}

/// <summary>The mouse button, held still for a second anywhere in the window. It counts once for each press.</summary>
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
