namespace Gorvash.Lockstep;

/// <summary>
/// A message from the match to the code that shows it. `GetHashCode` must cover all fields, since it identifies the event.
/// </summary>
public interface IEvent
{
    static abstract int Id { get; }

    /// <summary>Whether the event is raised on verified frames only. It then arrives late, but is never revoked.</summary>
    static abstract bool Synced { get; }
}

/// <summary>Identifies an event across the reruns of its tick.</summary>
public readonly record struct EventKey(int Tick, int Id, int Hash);

/// <summary>Raises events on a frame. Each event has a generated extension method for this, such as `frame.Events.X(…)`.</summary>
public readonly struct FrameEvents(Frame frame)
{
    public Frame Frame => frame;

    public void Raise<T>(in T raised) where T : unmanaged, IEvent
    {
        if (frame.IsVerified || !(T.Synced || frame.IsWithholding)) frame.Context.Events.Record(frame, raised);
    }
}

/// <summary>Marks a partial record struct `EventX` as an event. The generator writes its hash and `frame.Events.X(…)`.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class EventAttribute(int id) : Attribute
{
    public int Id { get; } = id;

    /// <summary>Whether the event is raised on verified frames only. It then arrives late, but is never revoked.</summary>
    public bool Synced { get; set; }
}
