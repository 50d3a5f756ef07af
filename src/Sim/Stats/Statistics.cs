namespace Gorvash.Sim;

/// Per-entity match statistics.
[FrameData(953)]
public partial struct Statistics : IComponent
{
    /// Count or amount by statistic.
    public FrameDictionary<eStatisticType, int> DataDictionary;

    /// Starts all counters anew.
    public void Initialize(Frame frame)
    {
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);

    public readonly bool TryGetStatistic(Frame frame, eStatisticType statistic, out int value)
    {
        var found = frame.Resolve(DataDictionary).TryGet(statistic, out var counter);
        value = found ? counter.Value : 0;
        return found;
    }

    public void TrySetStatistic(Frame frame, eStatisticType statistic, int value) => frame.Ensure(ref DataDictionary).Set(statistic, value);

    /// A counter that was never written reads as 0.
    public readonly int Get(Frame frame, eStatisticType statistic) => TryGetStatistic(frame, statistic, out var value) ? value : 0;

    public void Add(Frame frame, eStatisticType statistic, int amount) => TrySetStatistic(frame, statistic, Get(frame, statistic) + amount);
}
