using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;

namespace Gorvash.Look;

/// <summary>
/// The toy of a foe. Foes are things from the kitchen and the shed, with an ember where a hero has its light. Their colours are dull, so
/// that the heroes stand out in any crowd; only the Piggy may shine. `name` is the enemy's id, which is also the name of its view and its
/// icon. `colour` is that of the pieces when the foe breaks.
/// </summary>
public sealed class FoeToy(string name, Action<ModelBuilder> build, string colour) : Toy(name, build)
{
    public static IReadOnlyList<FoeToy> All => field ??= FindAll<FoeToy>();

    public Colour Colour { get; } = Colour.Hex(colour);

    public required float Radius { get; init; }

    /// <summary>The foe's width with arms and legs. Null if it follows from the radius.</summary>
    public float? Breadth { get; init; }

    /// <summary>Particles that the foe gives off for as long as it lives.</summary>
    public Emitter[] Air { get; init; } = [];

    /// <summary>Creates the particles for the moment when the foe breaks, in addition to the puff that all foes share.</summary>
    public Func<FoeToy, Emitter[]> End { get; init; } = foe => [foe.Thrown(5), Shards(5, 2.6f)];

    public FoeBlow[] Blows { get; init; } = [];

    internal Gait Gait { get; init; } = new();
    internal Entrance Entrance { get; init; }
    internal Strike Strike { get; init; }

    /// <summary>Returns the toy of the foe with this name, or null if there is none.</summary>
    public static FoeToy? Find(string? name) => All.FirstOrDefault(foe => foe.Name == name);

    /// <summary>Creates an animated toy, with its renderer, animator and puppet.</summary>
    public Node Create()
    {
        var renderer = new ModelRenderer(Model);
        var puppet = new FoePuppet(renderer, this);
        return new Node(Name) { renderer, puppet.Animator, puppet };
    }

    /// <summary>The whole toy, thrown up and away as it breaks.</summary>
    internal Emitter Thrown(float rise) => new()
    {
        Burst = 1, Life = 0.5f, Speed = (1, 2), Rise = rise, Gravity = 20, Model = Model, Size = 1,
        Growth = new((0, 1), (0.5f, 0.75f), (1, 0)), Spin = (400, 700),
    };

    internal Emitter Bits(Motif motif, int count) => Scatter(motif, Colour, count, 3.5f) with { Height = Height / 2 };
}

/// <summary>
/// How a foe's attack looks and sounds, made for a radius of 1. Usually a fuse burns down on the floor, and then `End` plays.
/// </summary>
public sealed record FoeBlow(string Id, params Emitter[] End)
{
    /// <summary>The model that the foe throws to the place of the attack. It starts at `ReleaseHeight`.</summary>
    public Model? Missile { get; init; }
    public float ReleaseHeight { get; init; }

    /// <summary>A model that lies in the middle of the attack and swells until it goes off.</summary>
    public Model? Charge { get; init; }

    /// <summary>Creates what is shown in place of the fuse. Null for the usual fuse.</summary>
    public Func<Component[]>? Parts { get; init; }

    public eGameplaySound Sound { get; init; } = eGameplaySound.ExplosiveAttack;
}

/// <summary>How a foe walks. Lengths are in units, turns in degrees.</summary>
sealed record Gait
{
    /// <summary>The distance that two steps cover.</summary>
    public float Stride { get; init; } = 1.15f;

    /// <summary>How far a foot swings.</summary>
    public float Step { get; init; } = 0.2f;

    /// <summary>How high the toy bounces with each step, and how much it is squashed when it lands.</summary>
    public float Bounce { get; init; } = 0.06f;
    public float Squash { get; init; }

    /// <summary>How far the toy tips from side to side, and how far it turns about its own axis.</summary>
    public float Roll { get; init; } = 7;
    public float Twist { get; init; }

    public float Lean { get; init; } = 6;

    /// <summary>How much the head trails the body.</summary>
    public float Wobble { get; init; } = 10;

    public float ArmsUp { get; init; }
    public float ArmSwing { get; init; } = 25;

    /// <summary>How high the toy floats, even when it stands still.</summary>
    public float Hover { get; init; }
}

enum Entrance { OutOfTheGround, FromAbove, Whirling }

enum Strike { Lunge, Club, Thrust, Throw, Slam, Puff }
