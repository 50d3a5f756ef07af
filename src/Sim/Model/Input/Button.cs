namespace Gorvash.Sim;

/// A button that remembers the ticks of its last release and press, so that it knows a change from a state.
[FrameData(17)]
public partial record struct Button
{
    int releasedAt;
    int pressedAt;
    int currentTick;

    public readonly bool IsDown => pressedAt > releasedAt;
    public readonly bool WasPressed => IsDown && pressedAt == currentTick;
    public readonly bool WasReleased => releasedAt > pressedAt && releasedAt == currentTick;

    /// A button as it is sampled and sent: only down or up.
    public static implicit operator Button(bool isDown) => new() { pressedAt = isDown ? 1 : 0 };

    /// Ticks count from 1.
    public void Update(int tick, bool isDown)
    {
        currentTick = tick;
        if (isDown == IsDown) return;

        if (isDown) pressedAt = tick;
        else releasedAt = tick;
    }
}
