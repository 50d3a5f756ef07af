namespace Gorvash.Sim;

/// The booster spawners used for one player count.
[FrameData(397)]
public partial struct BoosterSpawnersGroup
{
    /// Spawner entities of the group.
    public FrameList<EntityRef> BoosterSpawners;
}
