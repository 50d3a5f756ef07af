namespace Gorvash.Sim;

/// A place where boosters appear.
[FrameData(631)]
public partial struct BoosterSpawner : IComponent
{
    public EntityRef Self;
}
