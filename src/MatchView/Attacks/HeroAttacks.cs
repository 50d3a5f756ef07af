using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>
/// The looks of one hero's attacks, and the effects on the hero meanwhile: large shapes cut from paper, in the hero's colour.
/// Each hero has a subclass in the folder `Heroes`, which `All` finds by itself. Radii are those of the attacks in the game data.
/// </summary>
abstract class HeroAttacks(string name)
{
    public static readonly HeroAttacks[] All =
    [
        .. from type in typeof(HeroAttacks).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(HeroAttacks))
        orderby type.Name
        select (HeroAttacks)Activator.CreateInstance(type)!,
    ];

    /// <summary>For an attack without a look.</summary>
    public static AttackLook Placeholder =>
        PaperShot("UNKNOWN", 0.25f, Cream, () => Fireball(0.5f, Cream), Sparks(Cream, 3, 5)) with
        {
            Start = null,
            Impact = null,
            End = null,
        };

    /// <summary>The names by which prototypes of techniques choose their effects.</summary>
    public static IEnumerable<string> TechniqueIds => All.SelectMany(hero => hero.Techniques).Select(technique => technique.Id);

    /// <summary>Name of the hero's toy.</summary>
    public string Name => name;

    /// <summary>Looks of the attacks that the hero's basic attack and ultimate create in the arena.</summary>
    public abstract AttackLook[] Attacks { get; }

    /// <summary>Effects on the hero itself during its basic attack.</summary>
    public virtual TechniqueLook Basic { get; } = new();
    public abstract TechniqueLook Ultimate { get; }

    /// <summary>The hero's basic attack, for the samples.</summary>
    public abstract SampleShot Sample { get; }

    /// <summary>The 3D models that the attacks use, to be built before the match.</summary>
    public virtual Model[] Models => [];

    (string Id, TechniqueLook Look)[] Techniques =>
        [($"AUTO_{name.ToUpperInvariant()}", Basic), ($"DEFINITIVE_{name.ToUpperInvariant()}", Ultimate)];

    public static HeroAttacks Of(HeroToy hero) => All.Single(attacks => attacks.Name == hero.Name);

    /// <summary>Returns the effect ids of a technique, by the name in its prototype. A technique without a look has no effects.</summary>
    public static TechniqueViewData ViewDataOf(string technique)
    {
        var (id, look) = All.SelectMany(hero => hero.Techniques).FirstOrDefault(known => known.Id == technique);
        return look?.ToViewData(id) ?? new TechniqueViewData();
    }

    public static IEnumerable<ParticleSetup> Effects() =>
        All.SelectMany(hero => hero.Techniques).SelectMany(technique => technique.Look.Effects(technique.Id));

    /// <summary>Creates the look of a shot. Its trail shows where it comes from, and the mark below it whether it is hostile.</summary>
    protected static AttackLook PaperShot(string id, float radius, Colour colour, Func<Node> head, Emitter splash, Emitter? wake = null) =>
        new(id, look =>
        {
            var flight = new LinealAttackViewVerticalController(AttackLook.FlyingHeight);
            var side = new FloorMarker { Radius = radius, Fill = Coral.WithAlpha(0.45f), InnerStrength = 1 };
            var streak = new Trail(0.14f, MathF.Min(radius * 1.8f, 0.7f), Gradient.Fading(colour.WithAlpha(0.8f), 0)) { Solid = 0.7f };
            var body = new Node("Body") { flight, streak, head() };
            if (wake is not null) body.Add(new Particles(wake) { PlaysAtOnce = true });
            return new Node(id) { look.Data(radius, flight, side), side, body };
        })
        {
            Start = [Bang(colour, 0.3f, 0.12f) with { Height = AttackLook.FlyingHeight, Radius = 0.8f, Spread = 0, Lift = 0 }],
            Impact = [splash, Bang(colour, 0.46f)],
            End = [Puffs(colour, 3, 1.6f, 0.17f) with { Height = 0, Life = 0.25f }],
        };

    protected static Node Head(Cutout shape) => new("Head") { shape };

    protected static Node Fireball(float size, Colour colour, (Motif, float, Colour, float)? core = null) =>
        Head(new(Motif.Fireball, size, colour) { Behind = size * 0.4f, Flutter = 0.07f, Inlay = core });

    /// <summary>Creates a node with a rotating model. `spin` is in degrees per second about each axis.</summary>
    protected static Node Solid(Model model, Vector3 spin) =>
        new("Model") { new ModelRenderer(model) { Material = { Outline = 3 } }, new Spinner(spin) };

    /// <summary>
    /// Creates the look of an attack that lasts one tick. Only its effects are seen.
    /// The start effect is made for a reach of 1, and moves along with a running hero.
    /// </summary>
    protected static AttackLook Swing(string id, Motif motif, Colour colour, Emitter wake) => new(id, AttackLook.Unseen)
    {
        Fit = size => size.Z / 2,
        StartFollows = true,
        Start =
        [
            new()
            {
                Burst = 1, Life = 0.26f, Spread = 0, Radius = 0.22f, Height = 0.22f, Speed = 2.2f, Drag = 8, Follows = true,
                Motif = motif, Form = ParticleForm.Level, Size = 0.56f, Growth = new((0, 0.6f), (0.25f, 1), (1, 1.05f)),
                Colours = Gradient.Fading(colour, 0.7f),
            },
            wake,
        ],
        Impact = [Sparks(colour, 4, 8), Bang(colour, 0.52f)],
    };

    /// <summary>Creates the look of a round area, made for a radius of 1. The colour of its rim shows whether it is hostile.</summary>
    protected static AttackLook Aura(string id, Colour ground, Func<Figure> figure) => new(id, look =>
    {
        var floor = new AuraGround(ground);
        var side = new FloorMarker { Edge = Coral, EdgeWidth = 0.14f };
        return new Node(id) { look.Data(1, side: side), floor, side, figure() };
    })
    {
        Stock = 1,
    };

    /// <summary>A ring that closes in on the hero, as a sign that its ultimate is coming.</summary>
    protected static Emitter Closing(Colour colour, float seconds) => Wave(colour, 2.1f, seconds) with
    {
        Follows = true,
        Growth = new((0, 1), (1, 0.35f)),
        Colours = new Gradient((0, colour.WithAlpha(0)), (0.3f, colour)),
    };

    /// <summary>Shapes that fly towards the hero.</summary>
    protected static Emitter Gathering(Motif motif, Colour colour, int count, float seconds) => new()
    {
        Burst = count, Life = seconds, Radius = 2, Height = 1, Speed = -1.4f / seconds, Follows = true,
        Motif = motif, Form = ParticleForm.Streak, Size = 0.22f, Growth = new((0, 0.2f), (0.3f, 1), (1, 0.5f)), Colours = colour,
    };

    /// <summary>Shapes that fly out in front of the hero.</summary>
    protected static Emitter Muzzle(Motif motif, Colour colour, int count, float spread) => new()
    {
        Burst = count, Life = (0.3f, 0.5f), Spread = spread, Radius = 0.9f, Height = 0.8f, Speed = (4, 8), Drag = 6,
        Motif = motif, Size = (0.2f, 0.3f), Growth = Pop, Colours = colour,
    };

    protected static Emitter Floored(Motif motif, Colour colour, float radius, float life) => Stain(colour, radius, life) with
    {
        Motif = motif,
        Growth = new((0, 0.3f), (0.12f / life, 1)),
        Colours = Gradient.Fading(colour, 0.65f),
    };

    sealed class Spinner(Vector3 speed) : Component
    {
        protected override void OnLateUpdate()
        {
            var turn = speed * ((float)(Clock.Time % 60) * Sums.Degree);
            Node.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        }
    }
}

/// <summary>An attack for the samples, with a match's values. At speed 0 it stays in place. `Then` are the attacks after it.</summary>
sealed record SampleShot(string Attack, float Radius, float Speed, float Reach, params SampleShot[] Then);

/// <summary>Colours the floor of an aura. The colour fades towards the middle, so that the hero stands out from the floor.</summary>
sealed class AuraGround(Colour colour) : Visual
{
    const int Slices = 40;

    public override void Draw(Sketch sketch)
    {
        var middle = Node.Position with { Y = 0 };
        for (var slice = 0; slice < Slices; slice++)
        {
            var from = Paper.Way(slice * MathF.Tau / Slices) * Size;
            var to = Paper.Way((slice + 1) * MathF.Tau / Slices) * Size;
            var inner = new Rung(middle + from * 0.25f, middle + to * 0.25f, colour.WithAlpha(0));
            sketch.Stains.AddBand(Band.Flat, inner, new Rung(middle + from, middle + to, colour));
        }
    }
}
