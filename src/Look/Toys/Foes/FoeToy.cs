using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// An empty vessel: nobody is home. Foes are things from the kitchen and the shed, with an ember where a hero has its light.
/// Their colours are dull, so that the heroes stand out of any crowd; only the Piggy may shine.
/// The name is the enemy's id, which is also its view and its icon; the colour is that of what is left when it breaks.
public sealed class FoeToy(string name, Action<ModelBuilder> build, string colour) : Toy(name, build)
{
    public static IReadOnlyList<FoeToy> All => field ??= FindAll<FoeToy>();

    public Colour Colour { get; } = Colour.Hex(colour);

    public required float Radius { get; init; }

    /// What it gives off for as long as it lives.
    public Emitter[] Air { get; init; } = [];

    /// What is seen when it breaks, beside the puff that all foes share.
    public Func<FoeToy, Emitter[]> End { get; init; } = foe => [foe.Thrown(5), Shards(5, 2.6f)];

    public FoeBlow[] Blows { get; init; } = [];

    internal Gait Gait { get; init; } = new();
    internal Entrance Entrance { get; init; }
    internal Strike Strike { get; init; }

    /// Null for a name that no foe has.
    public static FoeToy? Find(string? name) => All.FirstOrDefault(foe => foe.Name == name);

    /// Alive: with its renderer, its animator and its puppet.
    public Node Create()
    {
        var renderer = new ModelRenderer(Model);
        var puppet = new FoePuppet(renderer, this);
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }

    /// The empty toy, knocked over and away.
    internal Emitter Thrown(float rise) => new()
    {
        Burst = 1, Life = 0.5f, Speed = (1, 2), Rise = rise, Gravity = 20, Model = Model, Size = 1,
        Growth = new((0, 1), (0.5f, 0.75f), (1, 0)), Spin = (400, 700),
    };

    internal Emitter Bits(Motif motif, int count) => Scatter(motif, Colour, count, 3.5f) with { Height = Height / 2 };
}
