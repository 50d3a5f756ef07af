namespace Gorvash.Sim;

/// Holds a hero's stick in one direction for the length of a dash.
[FrameData(821)]
public partial struct InputModifier : IComponent
{
    /// A dash is under way.
    public bool IsDashing;
    /// Direction of the dash.
    public FPVector2 DashDirection;
    /// Countdown of the dash.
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

    /// The dash goes through the input's encoding like any stick, and so comes out in steps of two degrees.
    public void ProcessInput(Frame frame, ref Input input)
    {
        if (!IsDashing) return;

        input.MovementDirection = DashDirection;
        if (DashTimer.HasFinished) IsDashing = false;
    }
}
