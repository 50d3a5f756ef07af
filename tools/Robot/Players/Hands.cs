namespace Gorvash.Robot;

/// <summary>
/// Mouse and keyboard, the only way in which the robot acts on a running game. Points are in window pixels, and y points up.
/// </summary>
sealed class Hands(Machine machine)
{
    readonly HashSet<Key> _held = [];

    InputState Input => machine.Tree.Input;

    Task NextStep => machine.World.NextStep;

    public void MoveTo(Vector2 point) => Input.MovePointer(point with { Y = machine.Tree.ScreenSize.Y - point.Y });

    public void Hold(Key key, bool isDown = true)
    {
        if (isDown && _held.Add(key)) Input.Press(key);
        if (!isDown && _held.Remove(key)) Input.Release(key);
    }

    public void LetGo()
    {
        foreach (var key in _held.ToList()) Hold(key, isDown: false);
    }

    public async Task Hit(Key key)
    {
        Hold(key);
        await NextStep;
        Hold(key, isDown: false);
        await NextStep;
    }

    public Task Click(Vector2 point)
    {
        MoveTo(point);
        return Hit(Key.MouseLeft);
    }

    public async Task Drag(Vector2 from, Vector2 way, int steps = 5)
    {
        MoveTo(from);
        Hold(Key.MouseLeft);
        for (var step = 1; step <= steps; step++)
        {
            await NextStep;
            MoveTo(from + way * step / steps);
        }

        await NextStep;
        Hold(Key.MouseLeft, isDown: false);
        await NextStep;
    }

    /// <summary>Turns the mouse wheel at a point. Positive `notches` scroll towards the start of a list.</summary>
    public Task Wheel(Vector2 point, float notches)
    {
        MoveTo(point);
        Input.Scroll(notches);
        return NextStep;
    }

    public Task Type(string text)
    {
        Input.Type(text);
        return NextStep;
    }

    public async Task Paste()
    {
        Hold(Key.LeftControl);
        await Hit(Key.V);
        Hold(Key.LeftControl, isDown: false);
    }
}
