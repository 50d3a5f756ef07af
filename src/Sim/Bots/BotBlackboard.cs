namespace Gorvash.Sim;

/// <summary>The values that make up a bot's temper. Times are in seconds, chances and shares from 0 to 1.</summary>
public static class BotBlackboard
{
    /// <summary>The shortest and the longest time that the bot waits before each purchase.</summary>
    public static readonly BlackboardKey MinRandomWaitTime = new("MinRandomWaitTime"), MaxRandomWaitTime = new("MaxRandomWaitTime");

    /// <summary>How long the bot sticks to a decision, and so how late it reacts to changes.</summary>
    public static readonly BlackboardKey MovementTimeThreshold = new("movementTimeThreshold");

    /// <summary>The chance that the bot picks its step carefully when foes are near, instead of just backing away.</summary>
    public static readonly BlackboardKey Composure = new("composure");

    /// <summary>The chance that the bot notices incoming shots and blasts.</summary>
    public static readonly BlackboardKey Alertness = new("alertness");

    /// <summary>
    /// The chance, at each check of the ultimate, that the bot saves it for a
    /// rival or a crowd of foes. Otherwise the bot uses it on any target in range.
    /// </summary>
    public static readonly BlackboardKey Patience = new("patience");

    /// <summary>How strongly the bot avoids foes. 1 is sensibly careful.</summary>
    public static readonly BlackboardKey Caution = new("caution");

    /// <summary>The share of health below which the bot runs from healthier heroes.</summary>
    public static readonly BlackboardKey FleeBelow = new("fleeBelow");

    /// <summary>The greatest distance at which the bot goes for a booster.</summary>
    public static readonly BlackboardKey BoosterRange = new("boosterRange");

    /// <summary>The greatest distance at which the bot goes for a foe that is worth many points.</summary>
    public static readonly BlackboardKey PrizeRange = new("prizeRange");

    /// <summary>The seconds left on the match clock when the bot starts to hunt its rivals.</summary>
    public static readonly BlackboardKey HuntFromSecondsLeft = new("huntFromSecondsLeft");

    /// <summary>The seconds left on the match clock when the bot starts to attack the leader at any risk, unless it leads itself.</summary>
    public static readonly BlackboardKey LastStandFromSecondsLeft = new("lastStandFromSecondsLeft");

    public static IReadOnlyList<BlackboardKey> Keys { get; } =
    [
        MinRandomWaitTime, MaxRandomWaitTime, MovementTimeThreshold, Composure, Alertness, Patience, Caution, FleeBelow, BoosterRange,
        PrizeRange, HuntFromSecondsLeft, LastStandFromSecondsLeft,
    ];
}
