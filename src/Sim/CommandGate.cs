namespace Gorvash.Sim;

/// <summary>Decides which commands enter the match.</summary>
public static class CommandGate
{
    /// <summary>Why the sender may not give this command, or null if it may.</summary>
    public static string? Refusal(Frame frame, PlayerRef sender, Command command)
    {
        if (command is not GatedCommand order) return "it doesn't say for whom it speaks";
        if (frame.RuntimeConfig.GameModeSelected == eGameModeType.COMPETITIVE && !order.IsFairPlay)
            return "a competitive match doesn't allow it";
        if (order.Slot is { } slot && slot != sender) return "it speaks for another slot";
        if (order.Hero is { } hero && !IsHeroOf(frame, hero, sender)) return "it names a hero that is not the sender's";
        return (order as ICarriesText)?.TextRefusal;
    }

    static bool IsHeroOf(Frame frame, EntityRef hero, PlayerRef player) =>
        frame.TryGet<PlayerLink>(hero, out var link) && link.Value.PlayerRef == player;
}
