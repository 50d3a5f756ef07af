namespace Gorvash.Sim;

/// A command with a text that ends up in the frame. The wire allows far longer texts than a `QStringUtf8_27` holds.
public interface ICarriesText
{
    string? Text { get; }

    /// Why the command must not reach the rules, or null if it may.
    string? TextRefusal => QStringUtf8_27.CanHold(Text) ? null : $"its text needs more than {QStringUtf8_27.MaxByteCount} bytes";
}

/// A command that does its work by itself, in the tick in which it arrives.
public interface IExecutableDeterministicCommand
{
    void Execute(Frame frame);
}

/// Carries out the players' commands in slot order, also while the match is paused or over.
public sealed class CommandsSystem : SystemBase
{
    public override void Tick(Frame frame)
    {
        for (var slot = 0; slot < frame.PlayerCount; slot++) (frame.CommandOf(slot) as IExecutableDeterministicCommand)?.Execute(frame);
    }
}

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
