namespace Gorvash.Match;

/// <summary>Runs from the others all match. Its hero still attacks whatever comes near.</summary>
public sealed class FleeingPilot : FighterPilot
{
    protected override (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero) => (EntityRef.None, Nerve.Fleeing);
}

/// <summary>Gathers foes, and runs from the others all match.</summary>
public sealed class FarmingPilot : FighterPilot
{
    const int FoeRange = 12;

    protected override (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero) =>
        (Lookout.Nearest<Enemy>(frame, hero, FoeRange), Nerve.Fleeing);
}
