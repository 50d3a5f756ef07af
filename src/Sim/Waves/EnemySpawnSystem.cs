namespace Gorvash.Sim;

/// <summary>Chooses the match's set of enemy waves, and spawns them in the zones beside the heroes' spawn points.</summary>
public sealed class EnemySpawnSystem : GameplaySystem<EnemyWave>, ISignalOnAllPlayerAssetDataReceived, ISignalOnForceSelectWave,
    ISignalOnInitTutorial, ISignalOnTutorialStartEnemyWaves, ISignalOnSpawnEnemy, ISignalOnEntityDefeated
{
    public const string TutorialWaves = "WAVE_TUTO";

    public void OnAllPlayerAssetDataReceived(Frame frame)
    {
        if (!frame.TryGetSingleton<EnemyWavesManager>(out var manager) || manager.Value.ForcedWave.IsEmpty)
        {
            frame.Global.AverageElo = AverageElo(frame);
            Select(frame, FindWaves(frame, frame.Global.AverageElo));
        }

        foreach (var zone in frame.With<EnemyWave>())
        {
            ref var wave = ref frame.Get<EnemyWave>(zone);
            if (wave.AutomaticEnabledOnCharactersReady) wave.Enabled = wave.IsBesideAHero(frame);
        }
    }

    /// <summary>
    /// Changes the set of waves. In a match that has begun, the zones keep their state and only use the new set from then on.
    /// </summary>
    public void OnForceSelectWave(Frame frame, QStringUtf8_27 wave)
    {
        if (!frame.TryFindDynamic<EnemyWavesData>(wave, out _))
        {
            if (frame.IsVerified) Log.Error($"#WAVE# Trying to force set a wave {wave} that doesn't exist.");
            return;
        }

        if (frame.TryGetSingleton<EnemyWavesManager>(out var manager)) manager.Value.ForcedWave = wave;
        if (frame.Global.AllPlayersReady) Assign(frame, wave);
        else Select(frame, wave);
    }

    public void OnInitTutorial(Frame frame)
    {
        foreach (var zone in frame.With<EnemyWave>()) frame.Get<EnemyWave>(zone).Enabled = false;
    }

    public void OnTutorialStartEnemyWaves(Frame frame)
    {
        Select(frame, TutorialWaves);
        foreach (var zone in frame.With<EnemyWave>())
        {
            ref var wave = ref frame.Get<EnemyWave>(zone);
            wave.Enabled = wave.IsBesideAHero(frame);
        }
    }

    protected override void Tick(Frame frame, EntityRef entity, ref EnemyWave wave) => wave.Update(frame);

    public void OnSpawnEnemy(Frame frame, EntityRef enemy, EntityRef spawner) =>
        frame.Get<Enemy>(enemy).OnSpawn(frame, enemy, frame.Get<EnemySpawnZone>(spawner).GetRandomSpawnPointPosition(frame));

    public void OnEntityDefeated(Frame frame, EntityRef target, EntityRef sourceOfLastDamage)
    {
        if (!frame.Has<Enemy>(target)) return;

        foreach (var zone in frame.With<EnemyWave>()) frame.Resolve(frame.Get<EnemyWave>(zone).enemiesSpawned).Remove(target);
    }

    /// <summary>Returns the average rating of the players. Bots have none, so a match of only bots gives 0.</summary>
    static FP AverageElo(Frame frame)
    {
        FP sum = 0;
        var count = 0;
        foreach (var hero in frame.With<PlayerLink>())
        {
            if (frame.GetPlayerData(frame.Get<PlayerLink>(hero).PlayerRef) is not { } player) continue;

            sum += player.ELO;
            count++;
        }
        return count == 0 ? 0 : sum / count;
    }

    /// <summary>Returns the id of the last set whose range contains the rating, or of the first set if there is none.</summary>
    static QStringUtf8_27 FindWaves(Frame frame, FP elo)
    {
        var sets = frame.DynamicAssets.All.OfType<EnemyWavesData>();
        return (sets.LastOrDefault(set => set.minElo <= elo && elo < set.maxElo) ?? sets.FirstOrDefault())?.id ?? "";
    }

    /// <summary>Assigns the set of waves to all zones, and resets and disables them.</summary>
    static void Select(Frame frame, QStringUtf8_27 waves)
    {
        Assign(frame, waves);
        var seed = frame.RNG.Next((FP)(-32768), (FP)32768).AsInt;
        foreach (var zone in frame.With<EnemyWave>())
        {
            ref var wave = ref frame.Get<EnemyWave>(zone);
            wave.SpawnTimer = 0;
            wave.RNGSession = new RNGSession(seed);
            wave.Enabled = false;
        }
    }

    static void Assign(Frame frame, QStringUtf8_27 waves)
    {
        frame.Global.WaveSelected = waves;
        foreach (var zone in frame.With<EnemyWave>()) frame.Get<EnemyWave>(zone).EnemyWaveDataId = waves;
    }
}

public interface ISignalOnForceSelectWave : ISignal
{
    void OnForceSelectWave(Frame frame, QStringUtf8_27 wave);
}

public interface ISignalOnSpawnEnemy : ISignal
{
    void OnSpawnEnemy(Frame frame, EntityRef enemy, EntityRef spawner);
}

/// <summary>Chooses the set of enemy waves by hand.</summary>
public sealed class Game_ForceSelectWave : GatedCommand, ICarriesText, IExecutableDeterministicCommand
{
    public string? Wave;

    string? ICarriesText.Text => Wave;

    public override EntityRef? Hero => null;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Wave);

    public void Execute(Frame frame) => frame.Signals.OnForceSelectWave(Wave);
}
