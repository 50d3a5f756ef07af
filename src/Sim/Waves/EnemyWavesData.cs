using static Gorvash.Sim.CSVHelper;

namespace Gorvash.Sim;

/// <summary>The waves of a whole match, for one band of ratings.</summary>
[AssetKind(211)]
public sealed class EnemyWavesData : Asset
{
    public string id = "";
    public int minElo;
    /// <summary>The first rating that is outside the band.</summary>
    public int maxElo;
    /// <summary>The last second of each wave, counted from the start of the fight.</summary>
    public int[] endWaveTimes = [];
    public EnemyWaveData[] enemyWaves = [];

    /// <summary>The last wave goes on for ever. Null only for a set without waves.</summary>
    public EnemyWaveData? GetEnemyWave(int seconds)
    {
        var index = 0;
        while (index < endWaveTimes.Length - 1 && endWaveTimes[index] < seconds) index++;
        return enemyWaves.SafeGet(index);
    }

    /// <summary>One line for a balancing sheet.</summary>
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

/// <summary>What each zone sends during one stretch of a match.</summary>
public sealed class EnemyWaveData
{
    /// <summary>Names of prototypes.</summary>
    public QStringUtf8_27[] enemiesAllowed = [];
    public FP[] enemiesProbabilities = [];
    /// <summary>Alive at once, in each zone.</summary>
    public int maxEnemyCount;
    /// <summary>Seconds between two spawns of a zone.</summary>
    public FP spawnRatio;

    /// <summary>Whatever the chances leave over goes to the last enemy.</summary>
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
