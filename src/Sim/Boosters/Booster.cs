namespace Gorvash.Sim;

/// A booster pick-up lying in the arena.
[FrameData(619)]
public partial struct Booster : IComponent
{
    public EntityRef Self;
    /// The spawner it came from.
    public EntityRef Spawner;
    /// Countdown of its life in the arena.
    public Timer Timer;
    /// Id of its booster data asset.
    public QStringUtf8_27 DataId;
}
