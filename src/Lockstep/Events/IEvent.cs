namespace Gorvash.Lockstep;

/// <summary>A one-way message from the match to whoever shows it. Its `GetHashCode` must cover its fields.</summary>
public interface IEvent
{
    static abstract int Id { get; }

    /// <summary>Raised on verified frames only: late, but never taken back.</summary>
    static abstract bool Synced { get; }
}

/// <summary>Identifies an event across the reruns of its tick.</summary>
public readonly record struct EventKey(int Tick, int Id, int Hash);

/// <summary>Raises events on a frame. Each event adds its own method to this.</summary>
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

    /// <summary>Raised on verified frames only: late, but never taken back.</summary>
    public bool Synced { get; set; }
}
