namespace Gorvash.Sim;

/// An area reports each time that a hero enters it.
public sealed class TriggerAreaSystem : SignalSystem, ISignalOnTriggerEnter2D
{
    public void OnTriggerEnter2D(Frame frame, EntityRef trigger, EntityRef other)
    {
        if (frame.TryGet<TriggerArea>(trigger, out var area) && frame.Has<PlayerLink>(other)) area.Value.Trigger(frame);
    }
}
