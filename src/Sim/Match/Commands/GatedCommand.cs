namespace Gorvash.Sim;

/// A player's order to the match. Its payload may say anything, so it tells `CommandGate` what to hold against the sender.
public abstract class GatedCommand : Command
{
    /// The hero it speaks for, which must be the sender's own; null if it speaks for none.
    public abstract EntityRef? Hero { get; }

    /// The player slot it speaks for, likewise.
    public virtual PlayerRef? Slot => null;

    /// Whether a competitive match allows it. All others are for tutorials and developers' tools.
    public virtual bool IsFairPlay => false;
}
