namespace Gorvash.Sim;

/// A button that remembers the ticks of its last release and press, so that it knows a change from a state.
[FrameData(17)]
public partial record struct Button
{
    int _releasedAt;
    int _pressedAt;
    int _currentTick;

    public readonly bool IsDown => _pressedAt > _releasedAt;
    public readonly bool WasPressed => IsDown && _pressedAt == _currentTick;
    public readonly bool WasReleased => _releasedAt > _pressedAt && _releasedAt == _currentTick;

    /// A button as it is sampled and sent: only down or up.
    public static implicit operator Button(bool isDown) => new() { _pressedAt = isDown ? 1 : 0 };

    /// Ticks count from 1.
    public void Update(int tick, bool isDown)
    {
        _currentTick = tick;
        if (isDown == IsDown) return;

        if (isDown) _pressedAt = tick;
        else _releasedAt = tick;
    }
}
