namespace Gorvash.Sim;

/// An entity's status stats (health, shield count).
[FrameData(971)]
public partial struct StatusStats : IComponent
{
    /// Status-stat record by type.
    public FrameDictionary<EStatusStatType, StatusStatData> DataDictionary;
}
