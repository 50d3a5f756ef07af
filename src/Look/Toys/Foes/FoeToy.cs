using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>
/// An empty vessel: nobody is home. Foes are things from the kitchen and the shed, with an ember where a hero has its light.
/// Their colours are dull, so that the heroes stand out of any crowd; only the Piggy may shine.
/// The name is the enemy's id, which is also its view and its icon; the colour is that of what is left when it breaks.
/// </summary>
public sealed class FoeToy(string name, Action<ModelBuilder> build, string colour) : Toy(name, build)
{
    public static IReadOnlyList<FoeToy> All => field ??= FindAll<FoeToy>();

    public Colour Colour { get; } = Colour.Hex(colour);

    public required float Radius { get; init; }

    /// <summary>With arms and legs.</summary>
    public float? Breadth { get; init; }

    /// <summary>What it gives off for as long as it lives.</summary>
    public Emitter[] Air { get; init; } = [];

    /// <summary>What is seen when it breaks, beside the puff that all foes share.</summary>
    public Func<FoeToy, Emitter[]> End { get; init; } = foe => [foe.Thrown(5), Shards(5, 2.6f)];

    public FoeBlow[] Blows { get; init; } = [];

    internal Gait Gait { get; init; } = new();
    internal Entrance Entrance { get; init; }
    internal Strike Strike { get; init; }

    /// <summary>Null for a name that no foe has.</summary>
    public static FoeToy? Find(string? name) => All.FirstOrDefault(foe => foe.Name == name);

    /// <summary>Alive: with its renderer, its animator and its puppet.</summary>
    public Node Create()
    {
        var renderer = new ModelRenderer(Model);
        var puppet = new FoePuppet(renderer, this);
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }

    /// <summary>The empty toy, knocked over and away.</summary>
    internal Emitter Thrown(float rise) => new()
    {
        Burst = 1, Life = 0.5f, Speed = (1, 2), Rise = rise, Gravity = 20, Model = Model, Size = 1,
        Growth = new((0, 1), (0.5f, 0.75f), (1, 0)), Spin = (400, 700),
    };

    internal Emitter Bits(Motif motif, int count) => Scatter(motif, Colour, count, 3.5f) with { Height = Height / 2 };
}

/// <summary>What an attack of a foe looks and sounds like, made for a radius of 1. As a rule it is a fuse on the floor that goes off.</summary>
public sealed record FoeBlow(string Id, params Emitter[] End)
{
    /// <summary>Flies in from the foe, let go at this height.</summary>
    public Model? Missile { get; init; }
    public float ReleaseHeight { get; init; }

    /// <summary>Lies in the middle and swells.</summary>
    public Model? Charge { get; init; }

    /// <summary>In place of the fuse.</summary>
    public Func<Component[]>? Parts { get; init; }

    public eGameplaySound Sound { get; init; } = eGameplaySound.ExplosiveAttack;
}

/// <summary>How a foe walks. Lengths are in units, turns in degrees.</summary>
sealed record Gait
{
    /// <summary>The ground that two steps cover.</summary>
    public float Stride { get; init; } = 1.15f;

    /// <summary>How far a foot swings.</summary>
    public float Step { get; init; } = 0.2f;

    /// <summary>With each step: how high it goes, and how much it is squashed when it lands.</summary>
    public float Bounce { get; init; } = 0.06f;
    public float Squash { get; init; }

    /// <summary>From side to side, about its feet and about its own axis.</summary>
    public float Roll { get; init; } = 7;
    public float Twist { get; init; }

    public float Lean { get; init; } = 6;

    /// <summary>How much the head trails the body.</summary>
    public float Wobble { get; init; } = 10;

    public float ArmsUp { get; init; }
    public float ArmSwing { get; init; } = 25;

    /// <summary>How high it floats, also at rest.</summary>
    public float Hover { get; init; }
}

enum Entrance { OutOfTheGround, FromAbove, Whirling }

enum Strike { Lunge, Club, Thrust, Throw, Slam, Puff }
