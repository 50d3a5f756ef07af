using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Gorvash.Lockstep.Tests;

/// <summary>A small game for testing the framework. It also collects what is logged during the test.</summary>
sealed class Toy : Ruleset, IDisposable
{
    readonly IDisposable _capture;

    public Toy() => _capture = Log.Capture((_, line) => Logged.Add(line));

    public List<string> Logged { get; } = [];
    public Func<SystemBase[]> Systems { get; init; } = () => [];
    public string Assets { get; init; } = "[]";
    public string MapPath { get; init; } = "";
    public int Players { get; init; } = 2;
    public LayerTable PhysicsLayers { get; init; } = LayerTable.Empty;

    public override AssetRef<Map> Map => AssetRef<Map>.Static(MapPath);
    public override IEnumerable<Type> Components => [typeof(Weight), typeof(Bag), typeof(Sun), typeof(Tag)];
    public override LayerTable Layers => PhysicsLayers;
    public override Type Globals => typeof(ToyGlobals);
    public override IEnumerable<Type> Commands => [typeof(Say)];
    public override AssetSerializer AssetSerializer { get; } = new(typeof(Toy).Assembly);

    public override IEnumerable<SystemBase> CreateSystems() => Systems();
    public override void ApplyInput(Frame frame, PlayerRef player, uint input) => frame.Globals<ToyGlobals>().Inputs[player] = (int)input;
    public override string? Refusal(Frame frame, PlayerRef sender, Command command) =>
        command is Say { Text: "forbidden" } ? "it is forbidden" : null;

    public FrameContext NewContext() => new(this, Players, AssetDatabase.Static(AssetSerializer.Deserialize(Assets)));

    public Frame NewFrame()
    {
        var frame = new Frame(NewContext());
        frame.Initialize();
        return frame;
    }

    public void Dispose() => _capture.Dispose();
}

[InlineArray(2)]
struct Pair { int _element; }

struct ToyGlobals
{
    public Pair Inputs;
    public long Total;
}

record struct Weight(int Grams) : IComponent;

record struct Sun(int Heat) : ISingleton;

struct Tag : IComponent;

enum Suit : byte { Clubs, Hearts }

[StructLayout(LayoutKind.Sequential, Pack = 1)]
struct Bag : IComponent, IOnAdded, IOnRemoved
{
    public bool IsOpen { get; set; }
    public EntityRef Owner { get; set; }
    public Pair Sizes { get; set; }
    public FrameList<EntityRef> Things;
    public FrameDictionary<Suit, FP> Prices;

    public void OnAdded(Frame frame, EntityRef entity) => frame.Ensure(ref Things);

    public void OnRemoved(Frame frame, EntityRef entity)
    {
        frame.Free(ref Things);
        frame.Free(ref Prices);
    }
}

sealed class Say : Command
{
    public string? Text;

    public override void Serialize(BitStream stream) => stream.Serialize(ref Text);
}

sealed class Recipe : Asset
{
    public FP Minutes { get; set; }
    public AssetRef<Recipe> Side { get; set; }
}

readonly record struct Ping(int Value) : IEvent
{
    public static int Id => 0;
    public static bool Synced => false;
}

readonly record struct Verdict(int Value) : IEvent
{
    public static int Id => 1;
    public static bool Synced => true;
}

sealed class EachTick(Action<Frame> tick) : SystemBase
{
    public override void Tick(Frame frame) => tick(frame);
}
