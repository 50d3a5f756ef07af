namespace Gorvash.Sim;

[AssetKind(349)]
public sealed class StickersData : Asset
{
    public const string PATH = "StickersData";

    /// Bots choose among the stickers below this index.
    public ushort MaxStickerIndex;
}
