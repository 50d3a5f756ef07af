namespace Gorvash.Sim;

/// Decides which commands enter the match. Commands trust their payload, so here is where it is held against the sender.
public static class CommandGate
{
    /// Why the sender may not give this command, or null if it may.
    public static string? Refusal(Frame frame, PlayerRef sender, Command command)
    {
        if (frame.RuntimeConfig.GameModeSelected == eGameModeType.COMPETITIVE && !IsFairPlay(command))
            return "a competitive match doesn't allow it";
        if (command is Game_PlayerReady ready && ready.PlayerIndex != sender) return "it speaks for another slot";
        if (HeroNamedBy(command) is { } hero && !IsHeroOf(frame, hero, sender)) return "it names a hero that is not the sender's";
        return (command as ICarriesText)?.TextRefusal;
    }

    /// The others belong to tutorials and to developers' tools. A new command is refused until it is listed here.
    static bool IsFairPlay(Command command) =>
        command is InjectAssetCommand or Game_PlayerReady or Shop_Buy or Shop_Refresh or Shop_ReadyToFinish or Sticker_Send or ClickCommand;

    static EntityRef? HeroNamedBy(Command command) => command switch
    {
        Shop_Buy buy => buy.Character,
        Shop_Refresh refresh => refresh.Character,
        Shop_ReadyToFinish finish => finish.Character,
        Sticker_Send sticker => sticker.Character,
        Inventory_AddOrUpgradeRelic relic => relic.Character,
        Inventory_IncreaseLevel level => level.Character,
        _ => null,
    };

    static bool IsHeroOf(Frame frame, EntityRef hero, PlayerRef player) =>
        frame.TryGet<PlayerLink>(hero, out var link) && link.Value.PlayerRef == player;
}
