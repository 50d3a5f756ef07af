namespace Gorvash.Lockstep;

/// A one-way message from the match to whoever shows it. Its `GetHashCode` must cover its fields.
public interface IEvent
{
    static abstract int Id { get; }

    /// Raised on verified frames only: late, but never taken back.
    static abstract bool Synced { get; }
}

/// Identifies an event across the reruns of its tick.
public readonly record struct EventKey(int Tick, int Id, int Hash);

/// Raises events on a frame. Each event adds its own method to this.
public readonly struct FrameEvents(Frame frame)
{
    public Frame Frame => frame;

    public void Raise<T>(in T raised) where T : unmanaged, IEvent
    {
        if (frame.IsVerified || !(T.Synced || frame.IsWithholding)) frame.Context.Events.Record(frame, raised);
    }
}

/// Marks a partial record struct `EventX` as an event. The generator writes its hash and `frame.Events.X(…)`.
[AttributeUsage(AttributeTargets.Struct)]
public sealed class EventAttribute(int id) : Attribute
{
    public int Id { get; } = id;

    /// Raised on verified frames only: late, but never taken back.
    public bool Synced { get; set; }
}
