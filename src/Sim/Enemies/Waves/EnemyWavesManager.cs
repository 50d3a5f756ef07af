namespace Gorvash.Sim;

/// The wave set forced for the match, if any.
[FrameData(773)]
public partial struct EnemyWavesManager : ISingleton
{
    /// Id of the wave set to use instead of the rating-based choice; empty for none.
    public QStringUtf8_27 ForcedWave;
}
