using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>The state of a match that belongs to no entity.</summary>
[FrameData(541)]
public partial struct _globals_
{
    public ushort ConnectedPlayersNumber;
    public ushort CreatedBots;
    public ushort CurrentPhase;
    /// <summary>How deep bots search for a path.</summary>
    public ushort PathfindingDepth;
    public ushort ReadyPlayersNumber;
    /// <summary>The players that the match waits for, bots included.</summary>
    public int ExpectedPlayerCount;
    public bool AllPlayersReady;
    /// <summary>Input is applied.</summary>
    public bool ControllersEnabled;
    public bool IsGameOver;
    public bool IsGamePaused;
    public FrameList<FP> navMeshTrianglesCost;
    /// <summary>The players' average rating, which selects the enemy waves.</summary>
    public FP AverageElo;
    public FP NearbyTrianglesPrecision;
    /// <summary>The time spent waiting for missing players.</summary>
    public FP StartGameTimeout;
    public FP TimeToFillWithBots;
    public FP TimeWithoutUpdatingNavMesh;
    /// <summary>This tick's input, by player slot.</summary>
    public InlineArray4<Input> input;
    /// <summary>The id of the match's set of enemy waves.</summary>
    public QStringUtf8_27 WaveSelected;
    /// <summary>How many stat-modifier signals are running inside one another; zero between ticks.</summary>
    public byte StatSignalDepth;
    /// <summary>The slots that have been given a hero, defeated since or not.</summary>
    public SlotSet HeroSlots;
    /// <summary>The slots that `ReadyPlayersNumber` counts.</summary>
    public SlotSet ReadySlots;
    /// <summary>How many assets each slot has sent in whole.</summary>
    public InlineArray4<byte> InjectedAssets;
    /// <summary>How many of the boosters' scheduled spawn moments have come.</summary>
    public byte BoosterSpawnMoments;
}

/// <summary>Some of the match's player slots.</summary>
public record struct SlotSet
{
    byte _bits;

    public readonly bool Contains(PlayerRef slot) => (_bits & BitOf(slot)) != 0;

    /// <summary>False if it was there already.</summary>
    public bool Add(PlayerRef slot) => Change(_bits | BitOf(slot));

    /// <summary>False if it wasn't there.</summary>
    public bool Remove(PlayerRef slot) => Change(_bits & ~BitOf(slot));

    bool Change(int bits)
    {
        var changes = bits != _bits;
        _bits = (byte)bits;
        return changes;
    }

    static int BitOf(int slot) => slot is >= 0 and < Input.MAX_COUNT ? 1 << slot : 0;
}
