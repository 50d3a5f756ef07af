/*
 * Keeps integer counters for an entity in a dictionary that lives in the frame. Writes go through
 * `TrySetStatistic`, which creates the dictionary if needed, and reads through `TryGetStatistic`.
 * `StatModifier` relies on the basic attack count to end modifiers that last a number of attacks.
 */
namespace Gorvash.Sim;

/// <summary>Per-entity match statistics.</summary>
[FrameData(953)]
public partial struct Statistics : IComponent
{
    /// <summary>Count or amount by statistic.</summary>
    public FrameDictionary<eStatisticType, int> DataDictionary;

    /// <summary>Starts all counters anew.</summary>
    public void Initialize(Frame frame)
    {
        // The old dictionary must be freed first, or `Ensure` would keep it with its counts.
        Dispose(frame);
        frame.Ensure(ref DataDictionary);
    }

    public void Dispose(Frame frame) => FreeCollections(frame);

    public readonly bool TryGetStatistic(Frame frame, eStatisticType statistic, out int value)
    {
        var found = frame.Resolve(DataDictionary).TryGet(statistic, out var counter);
        value = found ? counter.Value : 0;
        return found;
    }

    /// <summary>
    /// Despite its name it has no failure result: it overwrites or creates the counter.
    /// </summary>
    public void TrySetStatistic(Frame frame, eStatisticType statistic, int value) => frame.Ensure(ref DataDictionary).Set(statistic, value);

    /// <summary>A counter that was never written reads as 0.</summary>
    public readonly int Get(Frame frame, eStatisticType statistic) => TryGetStatistic(frame, statistic, out var value) ? value : 0;

    /// <summary>
    /// The first `Add` of 3 stores 0 + 3.
    /// </summary>
    public void Add(Frame frame, eStatisticType statistic, int amount) => TrySetStatistic(frame, statistic, Get(frame, statistic) + amount);
}

/// <summary>What is counted for an entity during a match.</summary>
public enum eStatisticType : byte
{
    NONE = 0,
    /// <summary>
    /// A modifier started at 12 with a `Duration` of 3 expires once this reaches 15.
    /// </summary>
    BASIC_ATTACK_COUNT = 1,
    DEFINITIVE_ATTACK_COUNT = 2,
    RESURRECTS_USED = 3,
    BASIC_ATTACK_HERO_COUNT = 4,
    ATTACK_ENEMIES_PENETRATED = 20,
    DAMAGE_APPLIED = 30,
    DEFINITIVE_ATTACKS_TRIGGERED = 40,
    RECEIVED_ATTACK_HIT = 50,
    ENEMY_DEFEATED = 100,
    ENEMY_BOSS_DEFEATED = 101,
    CHARACTER_KILLED = 102,
    RELIC_BOUGHT = 200,
}
