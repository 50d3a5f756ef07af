namespace Gorvash.Sim;

/// A zone holding enemy spawn points.
[FrameData(761)]
public partial struct EnemySpawnZone : IComponent
{
    /// Spawn point entities of the zone.
    public FrameList<EntityRef> SpawnPoints;
}
