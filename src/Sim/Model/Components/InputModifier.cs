namespace Gorvash.Sim;

/// A dash that overrides a hero's input for a while.
[FrameData(821)]
public partial struct InputModifier : IComponent
{
    /// A dash is under way.
    public bool IsDashing;
    /// Direction of the dash.
    public FPVector2 DashDirection;
    /// Countdown of the dash.
    public Timer DashTimer;
}
