namespace Gorvash.Sim;

/// <summary>The numbers that make one bot's temper. Times are in seconds, chances and shares from 0 to 1.</summary>
public static class BotBlackboard
{
    /// <summary>How long it ponders each purchase.</summary>
    public static readonly BlackboardKey MinRandomWaitTime = new("MinRandomWaitTime"), MaxRandomWaitTime = new("MaxRandomWaitTime");

    /// <summary>How long it keeps to a decision, which is how late it reacts.</summary>
    public static readonly BlackboardKey MovementTimeThreshold = new("movementTimeThreshold");

    /// <summary>The chance that it picks its step among foes with care, and doesn't just start back.</summary>
    public static readonly BlackboardKey Composure = new("composure");

    /// <summary>The chance that it sees the shots and blasts that are coming.</summary>
    public static readonly BlackboardKey Alertness = new("alertness");

    /// <summary>The chance, each time it looks at its ultimate, that it keeps it for a rival or a crowd, and doesn't just spend it on the next foe.</summary>
    public static readonly BlackboardKey Patience = new("patience");

    /// <summary>How much it minds being near foes; 1 is prudent.</summary>
    public static readonly BlackboardKey Caution = new("caution");

    /// <summary>The share of its health below which it runs from healthier heroes.</summary>
    public static readonly BlackboardKey FleeBelow = new("fleeBelow");

    /// <summary>How far it goes out of its way for a booster.</summary>
    public static readonly BlackboardKey BoosterRange = new("boosterRange");

    /// <summary>How far it goes for a foe that is worth many points.</summary>
    public static readonly BlackboardKey PrizeRange = new("prizeRange");

    /// <summary>The time on the match clock from which it goes looking for the others.</summary>
    public static readonly BlackboardKey HuntFromSecondsLeft = new("huntFromSecondsLeft");

    /// <summary>The time on the match clock from which it stakes everything, unless it leads.</summary>
    public static readonly BlackboardKey LastStandFromSecondsLeft = new("lastStandFromSecondsLeft");

    public static IReadOnlyList<BlackboardKey> Keys { get; } =
    [
        MinRandomWaitTime, MaxRandomWaitTime, MovementTimeThreshold, Composure, Alertness, Patience, Caution, FleeBelow, BoosterRange,
        PrizeRange, HuntFromSecondsLeft, LastStandFromSecondsLeft,
    ];
}
