namespace Gorvash.Sim;

/// One part of a packed list of assets on its way into the match.
public sealed partial class InjectAssetCommand : Command, ICarriesText
{
    public const int MAX_PART_SIZE = 4096;

    public string? Path;
    public byte[]? Data;
    /// Counted from 1.
    public byte PartNumber;
    public byte Parts;

    string? ICarriesText.Text => Path;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Path);
        stream.Serialize(ref Data);
        stream.Serialize(ref PartNumber);
        stream.Serialize(ref Parts);
    }
}

/// A client has loaded the match.
public sealed partial class Game_PlayerReady : Command
{
    public int PlayerIndex;

    public override void Serialize(BitStream stream) => stream.Serialize(ref PlayerIndex);
}

/// Chooses the set of enemy waves by hand.
public sealed partial class Game_ForceSelectWave : Command, ICarriesText
{
    public string? Wave;

    string? ICarriesText.Text => Wave;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Wave);
}

/// Shows a sticker over a hero.
public sealed partial class Sticker_Send : Command
{
    public EntityRef Character;
    public int StickerIndex;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref StickerIndex);
    }
}

/// No rule reads it; it keeps its number on the wire.
public sealed partial class ClickCommand : Command
{
    public FPVector3 ClickPosition;

    public override void Serialize(BitStream stream) => stream.Serialize(ref ClickPosition);
}
