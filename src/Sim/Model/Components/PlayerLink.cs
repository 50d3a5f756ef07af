namespace Gorvash.Sim;

/// The player that controls an entity.
[FrameData(877)]
public partial struct PlayerLink : IComponent
{
    /// The controlling player.
    public PlayerRef PlayerRef;
}
