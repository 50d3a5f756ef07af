using static Gorvash.Sim.CSVHelper;

namespace Gorvash.Sim;

/// <summary>The enemy waves of a whole match, for players within a range of ratings.</summary>
[AssetKind(211)]
public sealed class EnemyWavesData : Asset
{
    public string id = "";
    public int minElo;
    /// <summary>Upper end of the range of ratings, exclusive.</summary>
    public int maxElo;
    /// <summary>The last second of each wave, counted from the start of the fight.</summary>
    public int[] endWaveTimes = [];
    public EnemyWaveData[] enemyWaves = [];

    /// <summary>Returns the wave at this second of the match. The last wave never ends. Null only for a set without waves.</summary>
    public EnemyWaveData? GetEnemyWave(int seconds)
    {
        var index = 0;
        while (index < endWaveTimes.Length - 1 && endWaveTimes[index] < seconds) index++;
        return enemyWaves.SafeGet(index);
    }

    /// <summary>Returns the set as one line of CSV, for balancing in a spreadsheet.</summary>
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

/// <summary>One wave: the enemies that each zone spawns during a part of the match.</summary>
public sealed class EnemyWaveData
{
    /// <summary>Names of enemy prototypes.</summary>
    public QStringUtf8_27[] enemiesAllowed = [];
    public FP[] enemiesProbabilities = [];
    /// <summary>How many enemies of each zone can be alive at once.</summary>
    public int maxEnemyCount;
    /// <summary>Seconds between two spawns of a zone.</summary>
    public FP spawnRatio;

    /// <summary>Draws an enemy by its probability. If the probabilities add up to less than 1, the last enemy gets the rest.</summary>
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
