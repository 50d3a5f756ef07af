using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// The state of a match that belongs to no entity.
[FrameData(541)]
public partial struct _globals_
{
    public ushort ConnectedPlayersNumber;
    public ushort CreatedBots;
    public ushort CurrentPhase;
    /// How deep bots search for a path.
    public ushort PathfindingDepth;
    public ushort ReadyPlayersNumber;
    /// The players that the match waits for, bots included.
    public int ExpectedPlayerCount;
    public bool AllPlayersReady;
    /// Input is applied.
    public bool ControllersEnabled;
    public bool IsGameOver;
    public bool IsGamePaused;
    public FrameList<FP> navMeshTrianglesCost;
    /// The players' average rating, which selects the enemy waves.
    public FP AverageElo;
    public FP NearbyTrianglesPrecision;
    /// The time spent waiting for missing players.
    public FP StartGameTimeout;
    public FP TimeToFillWithBots;
    public FP TimeWithoutUpdatingNavMesh;
    /// This tick's input, by player slot.
    public InlineArray4<Input> input;
    /// The id of the match's set of enemy waves.
    public QStringUtf8_27 WaveSelected;
    /// How many stat-modifier signals are running inside one another; zero between ticks.
    public byte StatSignalDepth;
    /// The slots that have been given a hero, defeated since or not.
    public SlotSet HeroSlots;
    /// The slots that `ReadyPlayersNumber` counts.
    public SlotSet ReadySlots;
    /// How many assets each slot has sent in whole.
    public InlineArray4<byte> InjectedAssets;
    /// How many of the boosters' scheduled spawn moments have come.
    public byte BoosterSpawnMoments;
}

/// Some of the match's player slots.
public record struct SlotSet
{
    byte _bits;

    public readonly bool Contains(PlayerRef slot) => (_bits & BitOf(slot)) != 0;

    /// False if it was there already.
    public bool Add(PlayerRef slot) => Change(_bits | BitOf(slot));

    /// False if it wasn't there.
    public bool Remove(PlayerRef slot) => Change(_bits & ~BitOf(slot));

    bool Change(int bits)
    {
        var changes = bits != _bits;
        _bits = (byte)bits;
        return changes;
    }

    static int BitOf(int slot) => slot is >= 0 and < Input.MAX_COUNT ? 1 << slot : 0;
}
