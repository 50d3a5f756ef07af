namespace Gorvash.Sim;

/// A switch that opens a door.
[FrameData(751)]
public partial struct DoorSwitch : IComponent
{
    /// Stepping on it opens the door.
    public bool IsAvailable;
    /// The door it opens.
    public EntityRef DoorCollider;
    public QStringUtf8_27 Id;

    public readonly void Trigger(Frame frame)
    {
        if (!IsAvailable || !frame.TryGet<DoorCollider>(DoorCollider, out var door)) return;

        door.Value.Open(frame);
        frame.Events.DoorSwitchTrigger(DoorCollider);
    }
}
