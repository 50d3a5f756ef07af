namespace Gorvash.Match;

/// <summary>
/// Goes for the nearest rival who has clearly less health left, at any time and distance. If there is none, it plays like `FighterPilot`.
/// </summary>
public sealed class HuntingPilot : FighterPilot
{
    static readonly FP ClearLead = FP.Ratio(1, 10);

    protected override (EntityRef Quarry, Nerve Nerve) Intend(Frame frame, EntityRef hero)
    {
        var (prey, least) = (EntityRef.None, FP.MaxValue);
        foreach (var rival in frame.With<Character, Transform2D>())
        {
            var distance = FPVector2.Distance(Lookout.PositionOf(frame, hero), Lookout.PositionOf(frame, rival));
            var isWorseOff = Health.GetShareLeft(frame, rival) + ClearLead < Health.GetShareLeft(frame, hero);
            if (isWorseOff && distance < least) (prey, least) = (rival, distance);
        }

        return prey.IsValid ? (prey, Nerve.Wary) : base.Intend(frame, hero);
    }
}
