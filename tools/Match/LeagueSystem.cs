namespace Gorvash.Match;

/// <summary>
/// Sets the league of a match that has only bots. They have no rating, so the match would always get the waves and relics of the first
/// league.
/// </summary>
public sealed class LeagueSystem(int elo) : SignalSystem
{
    public override void Initialize(Frame frame)
    {
        var sets = frame.DynamicAssets.All.OfType<EnemyWavesData>();
        if (sets.LastOrDefault(set => set.minElo <= elo && elo < set.maxElo) is not { } waves) return;

        frame.Global.AverageElo = elo;
        frame.Signals.OnForceSelectWave(waves.id);
    }
}
