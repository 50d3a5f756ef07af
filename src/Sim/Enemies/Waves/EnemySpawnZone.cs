namespace Gorvash.Sim;

/// A zone holding enemy spawn points.
[FrameData(761)]
public partial struct EnemySpawnZone : IComponent
{
    /// Spawn point entities of the zone.
    public FrameList<EntityRef> SpawnPoints;

    /// The origin for a zone without points.
    public readonly Transform2D GetRandomSpawnPointPosition(Frame frame)
    {
        var points = frame.Resolve(SpawnPoints);
        return points.Count == 0 ? default : frame.Get<Transform2D>(points[frame.RNG.Next(0, points.Count)]);
    }
}
