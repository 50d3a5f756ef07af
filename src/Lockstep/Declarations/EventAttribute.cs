namespace Gorvash.Lockstep;

/// Marks a partial record struct `EventX` as an event. The generator writes its hash and `frame.Events.X(…)`.
[AttributeUsage(AttributeTargets.Struct)]
public sealed class EventAttribute(int id) : Attribute
{
    public int Id { get; } = id;

    /// Raised on verified frames only: late, but never taken back.
    public bool Synced { get; set; }
}
