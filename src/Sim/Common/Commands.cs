namespace Gorvash.Sim;

/// <summary>A command whose text is stored in the frame. Clients can send much longer texts than a `QStringUtf8_27` can hold.</summary>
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

/// <summary>A player's order to the match. Clients can send anything, so `CommandGate` checks whether the sender may give it.</summary>
public abstract class GatedCommand : Command
{
    /// <summary>The hero that the command acts for, which must be the sender's own. Null if it acts for none.</summary>
    public abstract EntityRef? Hero { get; }

    /// <summary>The player slot that the command acts for, which must be the sender's own. Null if it acts for none.</summary>
    public virtual PlayerRef? Slot => null;

    /// <summary>Whether a competitive match allows the command. Other commands are for tutorials and developer tools.</summary>
    public virtual bool IsFairPlay => false;
}
