namespace Gorvash.Sim;

/// One altered state on an entity.
[FrameData(359)]
public partial record struct AlteredState
{
    public eAlteredStateType Type;
    /// The state is in force.
    public bool IsActive;
    /// Entity that created it.
    public EntityRef Creator;
    /// The affected entity.
    public EntityRef Self;
    /// Entity credited with it.
    public EntityRef Source;
    /// Remaining duration.
    public Timer DurationTimer;
    /// Id of its altered-state data asset.
    public QStringUtf8_27 DataId;
}
