namespace Gorvash.Sim;

public static class CommandSetup
{
    /// <summary>All command types. The network protocol uses a command's index in this list, so add new ones at the end.</summary>
    public static IReadOnlyList<Type> Types { get; } =
    [
        typeof(InjectAssetCommand),
        typeof(Game_PlayerReady),
        typeof(Game_ForceSelectWave),
        typeof(Shop_Buy),
        typeof(Shop_Refresh),
        typeof(Shop_ReadyToFinish),
        typeof(Sticker_Send),
        typeof(Tutorial_PauseGame),
        typeof(Tutorial_ResumeGame),
        typeof(Tutorial_SpawnEnemyAt),
        typeof(Tutorial_ShopOpen),
        typeof(Tutorial_ShopStartTimer),
        typeof(Tutorial_DefinitiveForceReady),
        typeof(Tutorial_DefinitiveTrigger),
        typeof(Tutorial_FirstBattleFinished),
        typeof(Inventory_AddOrUpgradeRelic),
        typeof(Inventory_IncreaseLevel),
        typeof(ClickCommand),
    ];
}

/// <summary>No rule reads this command. It only keeps its number in the network protocol.</summary>
public sealed class ClickCommand : GatedCommand
{
    public FPVector3 ClickPosition;

    public override EntityRef? Hero => null;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream) => stream.Serialize(ref ClickPosition);
}
