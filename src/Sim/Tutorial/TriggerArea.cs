namespace Gorvash.Sim;

/// <summary>An area that raises a named trigger when a hero enters.</summary>
[FrameData(977)]
public partial struct TriggerArea : IComponent
{
    /// <summary>Name raised when a hero enters.</summary>
    public QStringUtf8_27 triggerEvent;

    public readonly void Trigger(Frame frame)
    {
        frame.Signals.OnTriggerAreaTriggered(triggerEvent);
        frame.Events.TriggerAreaTriggered(triggerEvent);
    }
}

/// <summary>Triggers an area each time a hero enters it.</summary>
public sealed class TriggerAreaSystem : SignalSystem, ISignalOnTriggerEnter2D
{
    public void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other)
    {
        if (frame.TryGet<TriggerArea>(trigger, out var area) && frame.Has<PlayerLink>(other)) area.Value.Trigger(frame);
    }
}

[Event(54)]
public readonly partial record struct EventTriggerAreaTriggered(QStringUtf8_27 triggerEvent);
