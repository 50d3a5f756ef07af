namespace Gorvash.Sim;

/// Per-entity match statistics.
[FrameData(953)]
public partial struct Statistics : IComponent
{
    /// Count or amount by statistic.
    public FrameDictionary<eStatisticType, int> DataDictionary;
}
