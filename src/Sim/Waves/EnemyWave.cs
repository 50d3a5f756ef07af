namespace Gorvash.Sim;

/// <summary>A zone's spawner of enemy waves.</summary>
[FrameData(769)]
public partial struct EnemyWave : IComponent
{
    /// <summary>The wave is enabled when the match starts if its hero spawn point is occupied.</summary>
    public bool AutomaticEnabledOnCharactersReady;
    /// <summary>The zone spawns enemies.</summary>
    public bool Enabled;
    /// <summary>The living enemies that this zone has spawned.</summary>
    public FrameList<EntityRef> enemiesSpawned;
    /// <summary>Hero spawn point the wave belongs to.</summary>
    public EntityRef CharacterSpawnPointAssociated;
    public EntityRef Self;
    /// <summary>Time until the next spawn.</summary>
    public FP SpawnTimer;
    /// <summary>Seeded when a set of waves is selected. No rule draws from it: spawning uses the frame's random numbers.</summary>
    public RNGSession RNGSession;
    /// <summary>Id of its enemy-wave data.</summary>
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

/// <summary>The wave set forced for the match, if any.</summary>
[FrameData(773)]
public partial struct EnemyWavesManager : ISingleton
{
    /// <summary>Id of the wave set to use instead of the rating-based choice; empty for none.</summary>
    public QStringUtf8_27 ForcedWave;
}

/// <summary>A zone holding enemy spawn points.</summary>
[FrameData(761)]
public partial struct EnemySpawnZone : IComponent
{
    /// <summary>Spawn point entities of the zone.</summary>
    public FrameList<EntityRef> SpawnPoints;

    /// <summary>Returns the place of a random spawn point of the zone, or the origin if the zone has none.</summary>
    public readonly Transform2D GetRandomSpawnPointPosition(Frame frame)
    {
        var points = frame.Resolve(SpawnPoints);
        return points.Count == 0 ? default : frame.Get<Transform2D>(points[frame.RNG.Next(0, points.Count)]);
    }
}

/// <summary>Marks an enemy spawn point.</summary>
[FrameData(947)]
public partial struct SpawnPoint : IComponent;
