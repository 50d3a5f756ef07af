namespace Gorvash.Sim;

/// An entity's stats.
[FrameData(967)]
public partial struct Stats : IComponent
{
    /// Stat record by stat type.
    public FrameDictionary<EStatType, StatData> DataDictionary;
}
