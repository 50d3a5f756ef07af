namespace Gorvash.Lockstep;

/// Something a player asks of the match that is too rare or too large for the input of every tick.
public abstract class Command
{
    /// Writes or reads the payload, in wire order.
    public abstract void Serialize(BitStream stream);
}
