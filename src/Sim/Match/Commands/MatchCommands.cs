/*
 * Turns client messages into match effects. `CommandsSystem` calls `Execute` on the executable
 * ones, which only raises a signal or event, so the outcome lies with the listeners. `Hero`,
 * `Slot` and `IsFairPlay` are claims for `CommandGate` to weigh against the sender.
 */
namespace Gorvash.Sim;

/// A client has loaded the match.
public sealed class Game_PlayerReady : GatedCommand, IExecutableDeterministicCommand
{
    public int PlayerIndex;

    public override EntityRef? Hero => null;
    public override PlayerRef? Slot => PlayerIndex;
    public override bool IsFairPlay => true;

    public override void Serialize(BitStream stream) => stream.Serialize(ref PlayerIndex);

    /// <summary>
    /// A repeat is harmless: `PlayerConnectionSystem` raises its count only when `ReadySlots` gains
    /// the slot, so slot 2 sent twice counts once.
    /// </summary>
    public void Execute(Frame frame) => frame.Signals.OnPlayerReady(PlayerIndex);
}

/// Chooses the set of enemy waves by hand.
public sealed class Game_ForceSelectWave : GatedCommand, ICarriesText, IExecutableDeterministicCommand
{
    public string? Wave;

    string? ICarriesText.Text => Wave;

    /// <summary>
    /// `IsFairPlay` keeps its default of false, so a competitive match doesn't allow this command.
    /// </summary>
    public override EntityRef? Hero => null;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Wave);

    public void Execute(Frame frame) => frame.Signals.OnForceSelectWave(Wave);
}

/// Shows a sticker over a hero.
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

/// No rule reads it; it keeps its number on the wire.
public sealed class ClickCommand : GatedCommand
{
    public FPVector3 ClickPosition;

    public override EntityRef? Hero => null;
    public override bool IsFairPlay => true;

    /// <summary>
    /// Without `IExecutableDeterministicCommand`, the cast in `CommandsSystem` gives null and the
    /// tick passes over this command.
    /// </summary>
    public override void Serialize(BitStream stream) => stream.Serialize(ref ClickPosition);
}
