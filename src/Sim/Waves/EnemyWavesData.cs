using static Gorvash.Sim.CSVHelper;

namespace Gorvash.Sim;

/// The waves of a whole match, for one band of ratings.
[AssetKind(211)]
public sealed class EnemyWavesData : Asset
{
    public string id = "";
    public int minElo;
    /// The first rating that is outside the band.
    public int maxElo;
    /// The last second of each wave, counted from the start of the fight.
    public int[] endWaveTimes = [];
    public EnemyWaveData[] enemyWaves = [];

    /// The last wave goes on for ever. Null only for a set without waves.
    public EnemyWaveData? GetEnemyWave(int seconds)
    {
        var index = 0;
        while (index < endWaveTimes.Length - 1 && endWaveTimes[index] < seconds) index++;
        return enemyWaves.SafeGet(index);
    }

    /// One line for a balancing sheet.
    public string ExportToCSV()
    {
        string[] cells =
        [
            Path,
            ToCsv(endWaveTimes),
            ToCsv([.. enemyWaves.Select(wave => $"[{ToCsv(wave.enemiesProbabilities)}]")]),
            ToCsv([.. enemyWaves.Select(wave => $"[{string.Join(',', wave.enemiesAllowed)}]")]),
            ToCsv([.. enemyWaves.Select(wave => wave.maxEnemyCount)]),
            ToCsv([.. enemyWaves.Select(wave => wave.spawnRatio)]),
        ];
        return ToCsv([.. cells.Select(AddQuotationMarks)]);
    }
}

/// What each zone sends during one stretch of a match.
public sealed class EnemyWaveData
{
    /// Names of prototypes.
    public QStringUtf8_27[] enemiesAllowed = [];
    public FP[] enemiesProbabilities = [];
    /// Alive at once, in each zone.
    public int maxEnemyCount;
    /// Seconds between two spawns of a zone.
    public FP spawnRatio;

    /// Whatever the chances leave over goes to the last enemy.
    public QStringUtf8_27 GetRandomEnemy(Frame frame)
    {
        var draw = frame.RNG.Next();
        FP sum = 0;
        for (var i = 0; i < enemiesProbabilities.Length; i++)
        {
            sum += enemiesProbabilities[i];
            if (sum >= draw) return enemiesAllowed.SafeGet(i);
        }
        return enemiesAllowed.SafeGet(enemiesAllowed.Length - 1);
    }
}
