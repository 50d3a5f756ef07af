namespace Gorvash.Sim;

/// The numbers that make one bot's temper. Times are in seconds, chances and shares from 0 to 1.
public static class BotBlackboard
{
    /// How long it ponders each purchase.
    public static readonly BlackboardKey MinRandomWaitTime = new("MinRandomWaitTime"), MaxRandomWaitTime = new("MaxRandomWaitTime");

    /// How long it keeps to a decision, which is how late it reacts.
    public static readonly BlackboardKey MovementTimeThreshold = new("movementTimeThreshold");

    /// The chance that it picks its step among foes with care, and doesn't just start back.
    public static readonly BlackboardKey Composure = new("composure");

    /// The chance that it sees the shots and blasts that are coming.
    public static readonly BlackboardKey Alertness = new("alertness");

    /// The chance, each time it looks at its ultimate, that it keeps it for a rival or a crowd, and doesn't just spend it on the next foe.
    public static readonly BlackboardKey Patience = new("patience");

    /// How much it minds being near foes; 1 is prudent.
    public static readonly BlackboardKey Caution = new("caution");

    /// The share of its health below which it runs from healthier heroes.
    public static readonly BlackboardKey FleeBelow = new("fleeBelow");

    /// How far it goes out of its way for a booster.
    public static readonly BlackboardKey BoosterRange = new("boosterRange");

    /// How far it goes for a foe that is worth many points.
    public static readonly BlackboardKey PrizeRange = new("prizeRange");

    /// The time on the match clock from which it goes looking for the others.
    public static readonly BlackboardKey HuntFromSecondsLeft = new("huntFromSecondsLeft");

    /// The time on the match clock from which it stakes everything, unless it leads.
    public static readonly BlackboardKey LastStandFromSecondsLeft = new("lastStandFromSecondsLeft");

    public static IReadOnlyList<BlackboardKey> Keys { get; } =
    [
        MinRandomWaitTime, MaxRandomWaitTime, MovementTimeThreshold, Composure, Alertness, Patience, Caution, FleeBelow, BoosterRange,
        PrizeRange, HuntFromSecondsLeft, LastStandFromSecondsLeft,
    ];
}
