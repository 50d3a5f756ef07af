namespace Gorvash.Sim;

/// Buys one of the relics on offer.
public sealed partial class Shop_Buy : Command
{
    public EntityRef Character;
    public int Index;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref Index);
    }
}

/// Asks for new offers.
public sealed partial class Shop_Refresh : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}

/// The player is done shopping.
public sealed partial class Shop_ReadyToFinish : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}

/// Gives a relic for nothing; for tools and tests.
public sealed partial class Inventory_AddOrUpgradeRelic : Command, ICarriesText
{
    public EntityRef Character;
    public AssetRef<EntityPrototype> PrototypeRelic;
    public string? Relic;

    string? ICarriesText.Text => Relic;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref PrototypeRelic);
        stream.Serialize(ref Relic);
    }
}

/// Makes room for more relics; for tools and tests.
public sealed partial class Inventory_IncreaseLevel : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}
