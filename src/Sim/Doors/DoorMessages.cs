namespace Gorvash.Sim;

public interface ISignalActivateSwitch : ISignal
{
    void ActivateSwitch(Frame frame, QStringUtf8_27 doorSwitchId);
}

[Event(47)]
public readonly partial record struct EventDoorSwitchTrigger(EntityRef doorCollider);

[Event(48)]
public readonly partial record struct EventDoorColliderOpened(EntityRef doorCollider, int colliderIndex);

[Event(49)]
public readonly partial record struct EventDoorColliderClosed(EntityRef doorCollider, int colliderIndex);
