namespace Gorvash.Sim;

/// <summary>Replaces a hero's movement input with a fixed direction during a dash.</summary>
[FrameData(821)]
public partial struct InputModifier : IComponent
{
    /// <summary>A dash is under way.</summary>
    public bool IsDashing;
    /// <summary>Direction of the dash.</summary>
    public FPVector2 DashDirection;
    /// <summary>Countdown of the dash.</summary>
    public Timer DashTimer;

    public void StartDash(FP duration, FPVector2 direction)
    {
        DashDirection = direction;
        DashTimer.SetMaxTime(duration);
        IsDashing = true;
    }

    public void Tick(Frame frame)
    {
        if (!IsDashing) return;

        DashTimer.Tick(frame);
        if (!DashTimer.HasFinished) return;

        IsDashing = false;
        DashTimer.Reset();
    }

    /// <summary>Sets the movement direction during a dash. `Input` encodes it like any other direction, in steps of two degrees.</summary>
    public void ProcessInput(Frame frame, ref Input input)
    {
        if (!IsDashing) return;

        input.MovementDirection = DashDirection;
        if (DashTimer.HasFinished) IsDashing = false;
    }
}
