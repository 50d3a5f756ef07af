namespace Gorvash.Sim;

/// Carries out the players' commands in slot order, also while the match is paused or over.
public sealed class CommandsSystem : SystemBase
{
    public override void Tick(Frame frame)
    {
        for (var slot = 0; slot < frame.PlayerCount; slot++) (frame.CommandOf(slot) as IExecutableDeterministicCommand)?.Execute(frame);
    }
}
