namespace Gorvash.Sim;

/// An altered state added to a technique's attacks by some entity.
[FrameData(373)]
public partial record struct AlteredStateModifier
{
    /// Entity that added it.
    public EntityRef Creator;
    /// The altered state and duration.
    public AlteredStateConfiguration Configuration;
}
