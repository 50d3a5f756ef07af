using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// <summary>The state of a match that belongs to no entity.</summary>
[FrameData(541)]
public partial struct _globals_
{
    public ushort ConnectedPlayersNumber;
    public ushort CreatedBots;
    public ushort CurrentPhase;
    /// <summary>How many nav-mesh triangles a bot compares to find the cheapest one.</summary>
    public ushort PathfindingDepth;
    public ushort ReadyPlayersNumber;
    /// <summary>How many players the match waits for, bots included.</summary>
    public int ExpectedPlayerCount;
    public bool AllPlayersReady;
    /// <summary>Whether heroes react to input.</summary>
    public bool ControllersEnabled;
    public bool IsGameOver;
    public bool IsGamePaused;
    public FrameList<FP> navMeshTrianglesCost;
    /// <summary>The players' average trophies, which select the enemy waves.</summary>
    public FP AverageElo;
    public FP NearbyTrianglesPrecision;
    /// <summary>Seconds spent waiting for missing players.</summary>
    public FP StartGameTimeout;
    public FP TimeToFillWithBots;
    public FP TimeWithoutUpdatingNavMesh;
    /// <summary>This tick's input, by player slot.</summary>
    public InlineArray4<Input> input;
    /// <summary>The id of the match's set of enemy waves.</summary>
    public QStringUtf8_27 WaveSelected;
    /// <summary>How deeply stat-modifier signals are nested at the moment. 0 between ticks.</summary>
    public byte StatSignalDepth;
    /// <summary>The slots that have got a hero, even if it has been defeated since.</summary>
    public SlotSet HeroSlots;
    /// <summary>The slots that `ReadyPlayersNumber` counts.</summary>
    public SlotSet ReadySlots;
    /// <summary>How many assets each slot has sent completely.</summary>
    public InlineArray4<byte> InjectedAssets;
    /// <summary>How many scheduled booster spawns have taken place.</summary>
    public byte BoosterSpawnMoments;
}

/// <summary>A set of player slots.</summary>
public record struct SlotSet
{
    byte _bits;

    public readonly bool Contains(PlayerRef slot) => (_bits & BitOf(slot)) != 0;

    /// <summary>Returns false if the set already contains the slot.</summary>
    public bool Add(PlayerRef slot) => Change(_bits | BitOf(slot));

    /// <summary>Returns false if the set doesn't contain the slot.</summary>
    public bool Remove(PlayerRef slot) => Change(_bits & ~BitOf(slot));

    bool Change(int bits)
    {
        var changes = bits != _bits;
        _bits = (byte)bits;
        return changes;
    }

    static int BitOf(int slot) => slot is >= 0 and < Input.MAX_COUNT ? 1 << slot : 0;
}
