namespace Gorvash.Sim;

/// <summary>Holds a hero's stick in one direction for the length of a dash.</summary>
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

    /// <summary>The dash goes through the input's encoding like any stick, and so comes out in steps of two degrees.</summary>
    public void ProcessInput(Frame frame, ref Input input)
    {
        if (!IsDashing) return;

        input.MovementDirection = DashDirection;
        if (DashTimer.HasFinished) IsDashing = false;
    }
}
