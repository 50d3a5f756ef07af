/*
 * Changes a hero's inventory directly, at no price. Each command carries its target through
 * Serialize; Execute then looks up that entity's Inventory and calls it, or logs an error and
 * changes nothing if there is none.
 */
namespace Gorvash.Sim;

/// <summary>Adds or upgrades a relic at no cost; for tools and tests.</summary>
public sealed class Inventory_AddOrUpgradeRelic : GatedCommand, IExecutableDeterministicCommand, ICarriesText
{
    public EntityRef Character;
    public AssetRef<EntityPrototype> PrototypeRelic;
    public string? Relic;

    string? ICarriesText.Text => Relic;

    public override EntityRef? Hero => Character;

    public override void Serialize(BitStream stream)
    {
        // The order of these calls is the layout of the command's data, so whoever writes and
        // reads it must use the same one.
        stream.Serialize(ref Character);
        stream.Serialize(ref PrototypeRelic);
        stream.Serialize(ref Relic);
    }

    /// <summary>
    /// An upgrade is tried first, and the relic is added only if that returns false, so
    /// PrototypeRelic matters just for an add.
    /// </summary>
    public void Execute(Frame frame)
    {
        if (!frame.TryGet<Inventory>(Character, out var inventory))
            Log.Error($"#Inventory# {Character} has no inventory, so it can't be given {Relic}.");
        else if (!inventory.Value.TryUpgradeRelic(frame, Character, Relic))
            inventory.Value.TryAddRelic(frame, Character, Relic, PrototypeRelic);
    }
}

/// <summary>Makes room for more relics; for tools and tests.</summary>
public sealed class Inventory_IncreaseLevel : GatedCommand, IExecutableDeterministicCommand
{
    public EntityRef Character;

    public override EntityRef? Hero => Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);

    public void Execute(Frame frame)
    {
        if (frame.TryGet<Inventory>(Character, out var inventory)) inventory.Value.IncreaseLevel(frame, Character);
        else Log.Error($"#Inventory# {Character} has no inventory to enlarge.");
    }
}
