namespace Gorvash.Sim;

/// <summary>Buys one of the relics on offer.</summary>
public sealed class Shop_Buy : GatedCommand, IExecutableDeterministicCommand
{
    public EntityRef Character;
    public int Index;

    public override EntityRef? Hero => Character;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref Index);
    }

    public void Execute(Frame frame)
    {
        if (Index is < 0 or >= ShopRelics.Count || !Shop.TryGetOpen(frame, out var shop)) return;
        if (!shop.Value.TryGetStoreRelics(frame, Character, out var offer)) return;

        var id = offer.Relics[Index];
        var isUpgrade = frame.TryGet<Inventory>(Character, out var inventory) && inventory.Value.ContainsRelic(frame, id);
        if (!ShopUseCases.TryBuy(frame, id, Character)) return;

        if (isUpgrade) frame.LogInfo($"#Shop# --- Command ShopBuy: We have the relic {id} so we upgrade level");
        else frame.LogInfo($"#Shop# --- Command ShopBuy: Add new relic {id} on path [Resources/DB/Relics/TemplateRelic]");
    }
}

/// <summary>Buys new offers.</summary>
public sealed class Shop_Refresh : GatedCommand, IExecutableDeterministicCommand
{
    public EntityRef Character;

    public override EntityRef? Hero => Character;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);

    public void Execute(Frame frame)
    {
        if (Shop.TryGetOpen(frame, out _)) ShopUseCases.BuyRefreshStore(frame, Character);
    }
}

/// <summary>Reports that the player is done shopping.</summary>
public sealed class Shop_ReadyToFinish : GatedCommand, IExecutableDeterministicCommand
{
    public EntityRef Character;

    public override EntityRef? Hero => Character;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);

    public void Execute(Frame frame)
    {
        if (Shop.TryGetOpen(frame, out var shop)) shop.Value.SetReadyToFinish(frame, Character);
    }
}
