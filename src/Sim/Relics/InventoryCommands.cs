namespace Gorvash.Sim;

/// Gives a relic for nothing; for tools and tests.
public sealed class Inventory_AddOrUpgradeRelic : Command, ICarriesText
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
public sealed class Inventory_IncreaseLevel : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}
