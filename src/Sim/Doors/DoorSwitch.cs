namespace Gorvash.Sim;

/// A switch that opens a door.
[FrameData(751)]
public partial struct DoorSwitch : IComponent
{
    /// The switch can still be used.
    public bool IsAvailable;
    /// The door it opens.
    public EntityRef DoorCollider;
    public QStringUtf8_27 Id;
}
