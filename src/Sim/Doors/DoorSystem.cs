namespace Gorvash.Sim;

/// <summary>A switch that opens a door.</summary>
[FrameData(751)]
public partial struct DoorSwitch : IComponent
{
    /// <summary>Whether the door opens when a hero steps on the switch.</summary>
    public bool IsAvailable;
    /// <summary>The door that the switch opens.</summary>
    public EntityRef DoorCollider;
    public QStringUtf8_27 Id;

    public readonly void Trigger(Frame frame)
    {
        if (!IsAvailable || !frame.TryGet<DoorCollider>(DoorCollider, out var door)) return;

        door.Value.Open(frame);
        frame.Events.DoorSwitchTrigger(DoorCollider);
    }
}

/// <summary>Opens a door when a hero steps on its switch. The door stays open for everybody, until the end of the match.</summary>
public sealed class DoorSystem : SignalSystem, ISignalOnTriggerEnter2D, ISignalActivateSwitch
{
    public override void Initialize(Frame frame)
    {
        if (frame.TryGetSingleton<CollidersManager>(out var colliders)) colliders.Value.Initialize(frame);
    }

    public void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other)
    {
        if (frame.TryGet<DoorSwitch>(trigger, out var doorSwitch) && frame.Has<PlayerLink>(other)) doorSwitch.Value.Trigger(frame);
    }

    public void ActivateSwitch(Frame frame, QStringUtf8_27 doorSwitchId)
    {
        if (!TryFindDoorSwitch(frame, doorSwitchId, out var found)) return;

        frame.Get<DoorSwitch>(found).IsAvailable = true;

        // A hero who already stands on the switch causes no `OnTriggerEnter2D`, so the switch is triggered here.
        foreach (var hero in frame.With<PlayerLink, PhysicsCollider2D>())
        {
            var reach = frame.Get<PhysicsCollider2D>(hero).Shape.Radius + frame.Get<PhysicsCollider2D>(found).Shape.Radius;
            var way = frame.Get<Transform2D>(hero).Position - frame.Get<Transform2D>(found).Position;
            if (way.Magnitude <= reach) frame.Get<DoorSwitch>(found).Trigger(frame);
        }
    }

    static bool TryFindDoorSwitch(Frame frame, QStringUtf8_27 id, out EntityRef found)
    {
        foreach (var entity in frame.With<DoorSwitch>())
        {
            found = entity;
            if (frame.Get<DoorSwitch>(entity).Id == id) return true;
        }

        found = EntityRef.None;
        return false;
    }
}

public interface ISignalActivateSwitch : ISignal
{
    void ActivateSwitch(Frame frame, QStringUtf8_27 doorSwitchId);
}

[Event(47)]
public readonly partial record struct EventDoorSwitchTrigger(EntityRef doorCollider);
