using Newtonsoft.Json.Linq;

namespace Gorvash.Sim.Tests;

/// <summary>
/// One frame with the chosen systems and assets, and everything it has raised and logged.
///
///     using var match = new TestMatch(new StatsSystem()) { DynamicAssets = [burn] };
///     var hero = match.Fighter((EStatType.MaxHealth, 100));
///     match.Tick(60);
/// </summary>
public sealed class TestMatch : IDisposable
{
    static readonly Type[] EventTypes = [.. typeof(MatchRules).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IEvent)))];

    readonly Lazy<Frame> _lazyFrame;
    readonly IDisposable _capture;
    readonly List<object> _recorded = [];

    /// <summary>Creates a match with these systems, or with all systems of the game if there are none.</summary>
    public TestMatch(params SystemBase[] systems)
    {
        _capture = Log.Capture((_, line) => Logs.Add(line));
        _lazyFrame = new Lazy<Frame>(() =>
        {
            var rules = systems.Length == 0 ? new MatchRules(Config) : new ChosenSystems(Config, systems);
            var context = new FrameContext(rules, PlayerCount, AssetDatabase.Static(StaticAssets), AssetDatabase.Dynamic(DynamicAssets));
            var frame = new Frame(context);
            if (RecordsEvents)
                foreach (var type in EventTypes) typeof(TestMatch).GetMethod(nameof(Record))!.MakeGenericMethod(type).Invoke(this, [frame]);
            frame.Initialize();
            return frame;
        });
    }

    public RuntimeConfig Config { get; init; } = new();
    public int PlayerCount { get; init; } = Input.MAX_COUNT;
    public List<Asset> StaticAssets { get; init; } = [];
    public List<Asset> DynamicAssets { get; init; } = [];
    /// <summary>Records events in `Events`. Switched off by tests that count allocations.</summary>
    public bool RecordsEvents { get; init; } = true;

    /// <summary>Created on first use, with the properties that have been set until then.</summary>
    public Frame Frame => _lazyFrame.Value;

    /// <summary>Each slot's input for the next ticks. Commands and player data are sent once and then cleared.</summary>
    public PlayerTick[] Players { get; } = [.. Enumerable.Repeat(new PlayerTick(IsConnected: true), Input.MAX_COUNT)];

    /// <summary>The warnings and errors that have been logged.</summary>
    public List<string> Logs { get; } = [];

    /// <summary>The events that have been raised so far, in order. Clear the list to forget them.</summary>
    public List<object> Events
    {
        get
        {
            Frame.Context.Events.Dispatch();
            return _recorded;
        }
    }

    public List<T> EventsOf<T>() => [.. Events.OfType<T>()];

    /// <summary>
    /// Creates a prototype. Its components are written as in content files: `{ Health: {}, Transform2D: { Position: [1, 0] } }`.
    /// </summary>
    public static EntityPrototype Prototype(string path, string components) =>
        new() { Path = path, Components = JObject.Parse(components) };

    public void Tick(int count = 1, bool verified = true)
    {
        for (var i = 0; i < count; i++)
        {
            Frame.Advance(Players, verified);
            foreach (ref var player in Players.AsSpan()) player = player with { Command = null, Data = null };
        }
    }

    public void SetInput(int slot, Input input) => Players[slot] = Players[slot] with { Input = input.ToBits() };

    public void Send(int slot, Command command) => Players[slot] = Players[slot] with { Command = command };

    /// <summary>
    /// Creates an entity that can be hurt, at full health and with every stat. Stats that
    /// aren't given are 100 for the maximum health and 0 for all others. The limits are ±1000.
    /// </summary>
    public EntityRef Fighter(params (EStatType Type, FP Value)[] stats)
    {
        var fighter = Frame.Create(Prototype("Fighter", """
            {
                Transform2D: {}, Health: {}, Stats: {}, Statistics: {}, AlteredStatesController: {},
                StatusStats: { DataDictionary: { Health: { MaxValue: 'MaxHealth' }, ShieldCount: { MaxValue: 'MaxShieldCount' } } },
            }
            """));
        var defaults = Enum.GetValues<EStatType>().Select(type => (type, (FP)(type == EStatType.MaxHealth ? 100 : 0)));
        foreach (var (type, value) in defaults.Concat(stats))
            StatsHelper.AddStat(Frame, fighter, type, value, new StatLimit { Type = type, Min = -1000, Max = 1000 });
        Frame.Get<StatusStats>(fighter).Initialize(Frame, fighter);
        return fighter;
    }

    public FP Stat(EntityRef entity, EStatType type) => StatsHelper.GetCurrentValueWithModifiers(Frame, entity, type);

    public FP HealthOf(EntityRef entity) => Health.GetCurrentHealth(Frame, entity);

    public void Record<T>(Frame frame) where T : unmanaged, IEvent => frame.Context.Events.Subscribe<T>(raised => _recorded.Add(raised));

    public void Dispose()
    {
        if (_lazyFrame.IsValueCreated) Frame.Dispose();
        _capture.Dispose();
    }

    sealed class ChosenSystems(RuntimeConfig config, SystemBase[] systems) : MatchRules(config)
    {
        public override IEnumerable<SystemBase> CreateSystems() => systems;
    }
}
