namespace Gorvash.Sim;

/// A client has loaded the match.
public sealed class Game_PlayerReady : Command, IExecutableDeterministicCommand
{
    public int PlayerIndex;

    public override void Serialize(BitStream stream) => stream.Serialize(ref PlayerIndex);

    public void Execute(Frame frame) => frame.Signals.OnPlayerReady(PlayerIndex);
}

/// Chooses the set of enemy waves by hand.
public sealed class Game_ForceSelectWave : Command, ICarriesText, IExecutableDeterministicCommand
{
    public string? Wave;

    string? ICarriesText.Text => Wave;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Wave);

    public void Execute(Frame frame) => frame.Signals.OnForceSelectWave(Wave);
}

/// Shows a sticker over a hero.
public sealed class Sticker_Send : Command, IExecutableDeterministicCommand
{
    public EntityRef Character;
    public int StickerIndex;

    public override void Serialize(BitStream stream)
    {
        stream.Serialize(ref Character);
        stream.Serialize(ref StickerIndex);
    }

    public void Execute(Frame frame) => frame.Events.StickerSend(Character, StickerIndex);
}

/// No rule reads it; it keeps its number on the wire.
public sealed class ClickCommand : Command
{
    public FPVector3 ClickPosition;

    public override void Serialize(BitStream stream) => stream.Serialize(ref ClickPosition);
}
