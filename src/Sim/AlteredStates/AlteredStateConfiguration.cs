namespace Gorvash.Sim;

/// An altered state to apply and for how long.
[FrameData(367)]
public partial record struct AlteredStateConfiguration
{
    public eAlteredStateType Type;
    /// How long it lasts, in seconds.
    public FP Duration;
}
