namespace Gorvash.Sim;

/// Marks an enemy spawn point.
[FrameData(947)]
public partial struct SpawnPoint : IComponent;
