namespace Gorvash.Sim;

/// One enemy wave spawner.
[FrameData(769)]
public partial struct EnemyWave : IComponent
{
    /// The wave is enabled when the match starts if its hero spawn point is occupied.
    public bool AutomaticEnabledOnCharactersReady;
    /// The wave spawns.
    public bool Enabled;
    /// Enemies this wave has spawned.
    public FrameList<EntityRef> enemiesSpawned;
    /// Hero spawn point the wave belongs to.
    public EntityRef CharacterSpawnPointAssociated;
    public EntityRef Self;
    /// Time until the next spawn.
    public FP SpawnTimer;
    /// The wave's own random-number sequence.
    public RNGSession RNGSession;
    /// Id of its enemy-wave data.
    public QStringUtf8_27 EnemyWaveDataId;
}
