namespace Gorvash.Match;

/// <summary>Flees from rivals during the whole match. Its hero still attacks whatever comes near.</summary>
public sealed class FleeingPilot : FighterPilot
{
    protected override (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero) => (EntityRef.None, Nerve.Fleeing);
}

/// <summary>Goes for foes, and flees from rivals during the whole match.</summary>
public sealed class FarmingPilot : FighterPilot
{
    const int FoeRange = 12;

    protected override (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero) =>
        (Lookout.Nearest<Enemy>(frame, hero, FoeRange), Nerve.Fleeing);
}
