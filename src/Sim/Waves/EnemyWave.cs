namespace Gorvash.Sim;

/// One enemy wave spawner.
[FrameData(769)]
public partial struct EnemyWave : IComponent
{
    /// The wave is enabled when the match starts if its hero spawn point is occupied.
    public bool AutomaticEnabledOnCharactersReady;
    /// The wave spawns.
    public bool Enabled;
    /// Those of its enemies that are alive.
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

    public void Update(Frame frame)
    {
        if (!Enabled) return;

        SpawnTimer -= frame.DeltaTime;
        if (SpawnTimer > 0 || GetCurrentEnemyWave(frame) is not { } wave) return;
        if (frame.Resolve(enemiesSpawned).Count >= wave.maxEnemyCount) return;

        using (frame.WithholdUntilVerified()) Spawn(frame, wave);
    }

    public readonly EnemyWaveData? GetCurrentEnemyWave(Frame frame)
    {
        var seconds = frame.TryGetSingleton<MatchTimer>(out var clock) ? clock.Value.timer.TimePassed.AsInt : 0;
        return frame.TryFindDynamic<EnemyWavesData>(EnemyWaveDataId, out var waves) ? waves.GetEnemyWave(seconds) : null;
    }

    public readonly bool IsBesideAHero(Frame frame) =>
        frame.TryGet<CharacterSpawnPoint>(CharacterSpawnPointAssociated, out var point) && point.Value.Occupied;

    void Spawn(Frame frame, EnemyWaveData wave)
    {
        var name = wave.GetRandomEnemy(frame);
        if (frame.FindPrototype(Enemy.PrototypeFolder, name) is not { } prototype)
        {
            if (frame.IsVerified) Log.Error($"Enemy not found {Enemy.PrototypeFolder}{name}|EntityPrototype when spawning wave");
            return;
        }

        var enemy = Enemy.Create(frame, prototype);
        frame.Ensure(ref enemiesSpawned).Add(enemy);
        SpawnTimer = wave.spawnRatio;
        frame.Signals.OnSpawnEnemy(enemy, Self);
    }
}

/// The wave set forced for the match, if any.
[FrameData(773)]
public partial struct EnemyWavesManager : ISingleton
{
    /// Id of the wave set to use instead of the rating-based choice; empty for none.
    public QStringUtf8_27 ForcedWave;
}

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

/// Marks an enemy spawn point.
[FrameData(947)]
public partial struct SpawnPoint : IComponent;
