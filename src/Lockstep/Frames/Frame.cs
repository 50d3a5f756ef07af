using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep;

/// <summary>
/// The whole state of a match at one tick.
///
/// Everything that is changed in place is in the frame's heap. The dynamic assets, the players' data and their parcels are outside
/// of it: they are only ever replaced, never changed, so copies of the frame can share them.
/// </summary>
public sealed unsafe partial class Frame : IDisposable
{
    public const int TicksPerSecond = 60;

    [StructLayout(LayoutKind.Sequential, Pack = 1)]
    struct RootState
    {
        public int Number;
        public uint ConnectedPlayers;
        public RNGSession RNG;
        public PhysicsState Physics;
        public ulong NavMeshRegions;
        public fixed ulong DisabledSystems[SystemList.MaxSystems / 64];
    }

    readonly int _rootOffset, _globalsOffset;
    readonly EntityStore _entities;
    readonly ComponentRegistry _components;
    readonly PlayerTick[] _players;
    PlayerData?[] _playerData;
    byte[][] _parcels;

    /// <summary>An empty frame, to be initialised, copied into or loaded.</summary>
    public Frame(FrameContext context)
    {
        Context = context;
        _components = context.Components;
        DynamicAssets = context.DynamicAssets;
        _players = new PlayerTick[PlayerCount];
        _playerData = new PlayerData?[PlayerCount];
        _parcels = [.. Enumerable.Repeat(Array.Empty<byte>(), PlayerCount)];

        // Every frame of a match starts with the same allocations, so these offsets stay right through copies and loads.
        _rootOffset = Heap.Allocate(sizeof(RootState));
        _globalsOffset = Heap.Allocate(context.Globals.Size);
        _entities = new EntityStore(Heap, _components.All.Length);
        Root->RNG = new RNGSession(context.Rules.Seed);
        Root->NavMeshRegions = context.Map.NavMesh.StartingRegions;
        Physics = new PhysicsScene(this);
    }

    public FrameContext Context { get; }

    /// <summary>The tick that is running or ran last; 0 before the first.</summary>
    public int Number => Root->Number;

    public FP DeltaTime => FP.FromRaw((1 << 16) / TicksPerSecond);

    /// <summary>All input of this tick is confirmed, so it will never run again.</summary>
    public bool IsVerified { get; private set; } = true;

    public bool IsPredicted => !IsVerified;

    public int PlayerCount => Context.PlayerCount;

    public ref RNGSession RNG => ref Root->RNG;

    public Map Map => Context.Map;

    public PhysicsScene Physics { get; }

    /// <summary>Null on a map without static colliders.</summary>
    public NavMesh? NavMesh => Map.Baked;

    /// <summary>One bit for each of the nav mesh's regions, set while it is active.</summary>
    public ref ulong NavMeshRegions => ref Root->NavMeshRegions;

    public Signals Signals => new(this);

    public FrameEvents Events => new(this);

    /// <summary>The number of bytes that have to be copied for a copy of the frame.</summary>
    public int Size => Heap.InUse.Length;

    internal ref PhysicsState PhysicsState => ref Root->Physics;

    internal FrameHeap Heap { get; } = new();

    RootState* Root => Heap.At<RootState>(_rootOffset);

    /// <summary>Returns the game's own match-wide state, which is all zero at first. `T` must be the type that the ruleset gives.</summary>
    public ref T Globals<T>() where T : unmanaged
    {
        if (typeof(T) != Context.Globals.Type) ThrowOtherGlobals(typeof(T));
        return ref *Heap.At<T>(_globalsOffset);
    }

    /// <summary>Returns zeroed memory for temporary data. It is valid until the next tick starts.</summary>
    public Span<T> Scratch<T>(int count) where T : unmanaged => Context.Scratch.Take<T>(count);

    /// <summary>Creates the map's entities, then initialises the systems in list order.</summary>
    public void Initialize()
    {
        CreateEntities(Map.Entities);
        foreach (var receiver in Signals.To<ISignalOnMapChanged>()) receiver.OnMapChanged(this, default);
        foreach (var system in Context.Systems.All) system.Initialize(this);
        Heap.Reclaim();
    }

    /// <summary>Runs the next tick with the input of the players, by slot. Players without an entry count as disconnected.</summary>
    public void Advance(ReadOnlySpan<PlayerTick> input, bool verified = true)
    {
        Root->Number++;
        IsVerified = verified;
        Context.Scratch.Reset();
        Physics.ForgetColliders();
        Context.Events.BeginRun();

        Accept(input);
        foreach (var system in Context.Systems.Ticking)
        {
            if (IsEnabled(system)) system.Tick(this);
        }

        Heap.Reclaim();
        if (verified) Context.Events.Settle(Number);
    }

    /// <summary>How long a match has run at this tick.</summary>
    public static TimeSpan TimeOf(int tick) => TimeSpan.FromTicks(tick * TimeSpan.TicksPerSecond / TicksPerSecond);

    public void CopyFrom(Frame other)
    {
        if (other.Context != Context)
            throw new ArgumentException("Frames of different matches can't be copied: save and load instead.", nameof(other));
        Heap.Load(other.Heap.InUse);
        Physics.ForgetColliders();
        IsVerified = other.IsVerified;
        IsIncomplete = other.IsIncomplete;
        DynamicAssets = other.DynamicAssets;
        _playerData = other._playerData;
        _parcels = other._parcels;
    }

    /// <summary>A system runs and receives signals while it and all the groups above it are enabled.</summary>
    public bool IsEnabled(SystemBase system)
    {
        for (var link = system; link != null; link = link.Group)
        {
            if ((Root->DisabledSystems[link.Index >> 6] >> link.Index & 1) != 0) return false;
        }

        return true;
    }

    public void SetEnabled<TSystem>(bool enabled) where TSystem : SystemBase
    {
        int index = Context.Systems.Find<TSystem>().Index;
        if (enabled) Root->DisabledSystems[index >> 6] &= ~(1ul << index);
        else Root->DisabledSystems[index >> 6] |= 1ul << index;
    }

    /// <summary>Logs on verified frames only, so that a line shows once however often its tick is predicted.</summary>
    public void LogInfo([InterpolatedStringHandlerArgument("")] ref InfoLine line) => line.Write();

    public void LogInfo(string line)
    {
        if (IsVerified) Log.Info(line);
    }

    public void Dispose()
    {
        // The collider index has pointers into the heap, and a later query would follow them without checking that the heap still exists.
        Physics.ForgetColliders();
        Heap.Dispose();
    }

    void ThrowOtherGlobals(Type asked) =>
        throw new InvalidOperationException($"This match's globals are {Context.Globals.Type.Name}, not {asked.Name}.");
}
