namespace Gorvash.Sim;

/// Buys one of the relics on offer.
public sealed class Shop_Buy : Command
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
public sealed class Shop_Refresh : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}

/// The player is done shopping.
public sealed class Shop_ReadyToFinish : Command
{
    public EntityRef Character;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Character);
}
