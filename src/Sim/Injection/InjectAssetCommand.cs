namespace Gorvash.Sim;

/// One part of a packed list of assets on its way into the match.
public sealed class InjectAssetCommand : GatedCommand, ICarriesText
{
    public const int MAX_PART_SIZE = 4096;

    public string? Path;
    public byte[]? Data;
    /// Counted from 1.
    public byte PartNumber;
    public byte Parts;

    string? ICarriesText.Text => Path;

    public override EntityRef? Hero => null;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Path);
        stream.Serialize(ref Data);
        stream.Serialize(ref PartNumber);
        stream.Serialize(ref Parts);
    }
}
