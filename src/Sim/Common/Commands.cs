namespace Gorvash.Sim;

/// <summary>A command with a text that ends up in the frame. The wire allows far longer texts than a `QStringUtf8_27` holds.</summary>
public interface ICarriesText
{
    string? Text { get; }

    /// <summary>Why the command must not reach the rules, or null if it may.</summary>
    string? TextRefusal => QStringUtf8_27.CanHold(Text) ? null : $"its text needs more than {QStringUtf8_27.MaxByteCount} bytes";
}

/// <summary>A command that does its work by itself, in the tick in which it arrives.</summary>
public interface IExecutableDeterministicCommand
{
    void Execute(Frame frame);
}

/// <summary>Carries out the players' commands in slot order, also while the match is paused or over.</summary>
public sealed class CommandsSystem : SystemBase
{
    public override void Tick(Frame frame)
    {
        for (var slot = 0; slot < frame.PlayerCount; slot++) (frame.CommandOf(slot) as IExecutableDeterministicCommand)?.Execute(frame);
    }
}

/// <summary>A player's order to the match. Its payload may say anything, so it tells `CommandGate` what to hold against the sender.</summary>
public abstract class GatedCommand : Command
{
    /// <summary>The hero it speaks for, which must be the sender's own; null if it speaks for none.</summary>
    public abstract EntityRef? Hero { get; }

    /// <summary>The player slot it speaks for, likewise.</summary>
    public virtual PlayerRef? Slot => null;

    /// <summary>Whether a competitive match allows it. All others are for tutorials and developers' tools.</summary>
    public virtual bool IsFairPlay => false;
}
