namespace Gorvash.Sim;

[AssetKind(349)]
public sealed class StickersData : Asset
{
    public const string PATH = "StickersData";

    /// <summary>The highest index of a sticker that bots may show.</summary>
    public ushort MaxStickerIndex;
}

/// <summary>Shows a sticker over a hero.</summary>
public sealed class Sticker_Send : GatedCommand, IExecutableDeterministicCommand
{
    public EntityRef Character;
    public int StickerIndex;

    public override EntityRef? Hero => Character;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref StickerIndex);
    }

    public void Execute(Frame frame) => frame.Events.StickerSend(Character, StickerIndex);
}

[Event(37)]
public readonly partial record struct EventStickerSend(EntityRef character, int stickerIndex);
