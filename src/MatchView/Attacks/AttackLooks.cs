using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.MatchView.Emitters;

namespace Gorvash.MatchView;

/// What the heroes' basic attacks look like: each in the colour of its hero.
static class AttackLooks
{
    /// `Start`, `Impact` and `End` become the effects with those words after its id. `Fit` gives the start effect its scale.
    internal sealed record Look(string Id, Func<Look, Node> Build)
    {
        public Emitter[]? Start { get; init; }
        public Emitter[]? Impact { get; init; }
        public Emitter[]? End { get; init; }
        public Func<Vector3, float> Fit { get; init; } = _ => 1;
        public bool StartFollows { get; init; }

        public Node Visual() => Build(this);

        /// `radius` is that of the attack for which the visual has the size in which it was made.
        public AttackViewData Data(float radius, AttackViewVerticalController? flight = null, FloorMarker? side = null,
            LandingMark? mark = null) => new()
        {
            RightStartParticles = Start is null ? ParticleUtils.NONE : Id + "_START",
            ImpactParticles = Impact is null ? ParticleUtils.NONE : Id + "_IMPACT",
            EndParticles = End is null ? ParticleUtils.NONE : Id + "_END",
            StartParticlesFollowPlayer = StartFollows,
            ScaleMask = new Vector3(0.5f / radius),
            VerticalController = flight,
            SideMarker = side,
            LandingMark = mark,
        };
    }

    const float FlyingHeight = 0.85f;

    static readonly Colour Teal = Colour.Rgb(0x3FE8D4);

    public static readonly Look Placeholder = new("UNKNOWN", look => Flying(look, 0.25f, Cream, Shots.Ember));

    public static readonly Look[] All =
    [
        Shot("DIZ_FEATHER", 0.22f, Teal, Shots.Feather, Wake(Motif.Spark, Gold, 14, 0.12f), Sparks(Teal, 5, 7)),
        Shot("DUZI_EMBER", 0.4f, Fire, Shots.Ember, Wake(Motif.Puff, Smoke, 16, 0.2f), Scatter(Motif.Flame, Fire, 5, 3)),
        Shot("ZOVODO_DROP", 0.25f, Blood, Shots.Wine, Wake(Motif.Drop, Blood, 16, 0.11f), Scatter(Motif.Drop, Blood, 7, 3)),
        Shot("VOZI_BALL", 0.26f, Pink, Shots.Ball, Wake(Motif.Spark, Pink, 16, 0.15f), Scatter(Motif.Spark, Gold, 7, 4), new(720, 0, 0)),
        Shot("VEZEVIR_WISP", 0.3f, Lime, Shots.Spell, Wake(Motif.Spark, Violet, 24, 0.18f), Scatter(Motif.Swirl, Violet, 4, 3),
            new(0, 540, 0)),
        Shot("RIDADEZ_GUST", 0.6f, Ice, null, Wake(Motif.Flake, Ice, 18, 0.18f) with { Radius = (0.2f, 0.6f) },
            Scatter(Motif.Flake, Ice, 5, 3)),
        Swing("ZODO_FLAME", Fire, new()
        {
            Burst = 5, Life = (0.22f, 0.34f), Spread = 90, Radius = (0.3f, 0.55f), Height = 0.28f, Speed = (1.6f, 3), Rise = 0.4f, Drag = 6,
            Motif = Motif.Flame, Size = (0.13f, 0.2f), Growth = Pop, Colours = Fire, Turn = (-20, 20), Lift = 0.5f,
        }),
        Swing("ZUVOD_BASH", Sky, Puffs(Dust, 6, 2, 0.17f) with { Spread = 110, Radius = 0.7f, Height = 0.05f, Rise = (0.1f, 0.6f) }),
        new("DOVEDU_BOMB", Lobbed) { Start = [Puffs(Smoke, 3, 1.5f, 0.25f) with { Height = 1.5f }] },
        new("DOVEDU_BLAST", Unseen)
        {
            Fit = size => size.X / 2,
            Impact = [Star(Gold, 0.6f)],
            Start =
            [
                Stain(Ink.WithAlpha(0.3f), 0.9f, 3), Wave(Gold, 1.15f), Light(Fire, 3, 0.4f),
                Puffs(Smoke, 9, 4.6f, 0.46f) with { Life = (0.5f, 0.75f) },
                Puffs(Fire, 7, 3.4f, 0.5f) with { Life = (0.25f, 0.4f), Lift = 0.9f },
                Sparks(Gold, 10, 7) with { Height = 0.3f, Size = (0.1f, 0.17f) },
                Flash(Fire, 1.6f, 0.3f) with { Height = 0.3f }, Star(Fire, 1.1f, 0.24f) with { Height = 0.3f },
            ],
        },
        new("DOVEDU_PUDDLE", Burning) { End = [Puffs(Smoke, 5, 2, 0.3f) with { Height = -0.6f }] },
    ];

    public static IEnumerable<ParticleSetup> Effects()
    {
        foreach (var look in All)
        {
            if (look.Start is { } start) yield return new(look.Id + "_START", () => new AttackEffectView(look.Fit).With(start), 3);
            if (look.Impact is { } impact)
                yield return new(look.Id + "_IMPACT", () => new AttackEffectView(_ => 1, FlyingHeight).With(impact), 4);
            if (look.End is { } end) yield return new(look.Id + "_END", () => new AttackEffectView(_ => 1, FlyingHeight).With(end), 3);
        }
    }

    static Look Shot(string id, float radius, Colour colour, Model? model, Emitter wake, Emitter splash, Vector3 spin = default) =>
        new(id, look => Flying(look, radius, colour, model, wake, spin))
        {
            Start = [Flash(colour, 0.75f, 0.14f) with { Height = FlyingHeight, Radius = 0.6f, Spread = 0 }],
            Impact = [Light(colour, 2.4f), Flash(colour, 1), splash, Star(colour, 0.62f)],
            End = [Puffs(colour, 3, 1.6f, 0.17f) with { Height = 0, Life = 0.25f }],
        };

    /// It is over in a tick, so all that one sees is its start effect, made for a reach of 1.
    static Look Swing(string id, Colour colour, Emitter wake) => new(id, Unseen)
    {
        Fit = size => size.Z / 2,
        Start =
        [
            Crescent(colour.WithAlpha(0.5f), 0.62f) with { Radius = 0.2f, Speed = 2.2f, Height = 0, Form = ParticleForm.Stain },
            wake,
            Crescent(colour, 0.62f) with { Radius = 0.15f, Speed = 2.2f },
        ],
        Impact = [Light(colour, 2.6f), Flash(colour, 1.1f), Sparks(colour, 7, 9), Star(colour, 0.8f)],
    };

    static Emitter Crescent(Colour colour, float size) => new()
    {
        Burst = 1, Life = 0.26f, Spread = 0, Height = 0.36f, Drag = 8,
        Motif = Motif.Slash, Form = ParticleForm.Level, Size = size, Growth = Widen, Colours = Gradient.Fading(colour, 0.55f),
    };

    static Node Unseen(Look look) => new(look.Id) { look.Data(0.5f) };

    static Node Flying(Look look, float radius, Colour colour, Model? model, Emitter? wake = null, Vector3 spin = default)
    {
        var flight = new LinealAttackViewVerticalController(FlyingHeight);
        var side = new FloorMarker { Radius = radius, Fill = Coral.WithAlpha(0.4f), InnerStrength = 1 };
        var body = new Node("Body")
        {
            flight,
            new Halo(radius + 0.4f, colour.WithAlpha(0.45f)) { Lift = -0.3f },
            new Trail(0.16f, MathF.Min(radius * 2, 0.7f), Gradient.Fading(colour.WithAlpha(0.85f), 0)),
            new Lamp(colour.WithAlpha(0.5f), 1.5f),
        };
        if (wake is not null) body.Add(new Particles(wake) { PlaysAtOnce = true });
        body.Add(model is null ? Wind(colour, radius) : Solid(model, spin));
        return new Node(look.Id) { look.Data(radius, flight, side), side, body };
    }

    static Node Solid(Model model, Vector3 spin) =>
        new("Model") { new ModelRenderer(model) { Material = { Outline = 2.2f } }, new Spinner(spin) };

    static Node Wind(Colour colour, float radius) => new("Wind")
    {
        new Particles(new Emitter
        {
            Burst = 1, Rate = 22, Life = 0.2f, Spread = 0, Radius = -0.25f, Speed = -4, Follows = true, Motif = Motif.Slash,
            Form = ParticleForm.Level, Size = radius * 1.3f, Growth = new((0, 1), (1, 0.55f)), Colours = Gradient.Fading(colour, 0.3f),
        }) { PlaysAtOnce = true },
    };

    static Node Lobbed(Look look)
    {
        var arc = new Curve((0, 1.4f), (0.2f, 2.7f), (0.45f, 3.2f), (0.75f, 2.3f), (1, 0.25f));
        var flight = new CurvedAttackViewVerticalController(arc) { ShouldAnimate = true };
        var mark = new LandingMark(flight);
        var body = new Node("Body")
        {
            flight,
            new Shadow(0.28f),
            new Trail(0.28f, 0.36f, Gradient.Fading(Fire.WithAlpha(0.8f), 0)),
            new Particles(Wake(Motif.Spark, Gold, 24, 0.16f)) { PlaysAtOnce = true },
            new Halo(0.7f, Fire.WithAlpha(0.5f)) { Lift = -0.4f },
            Solid(Bomb.Model, new Vector3(420, 0, 90)),
        };
        return new Node(look.Id) { look.Data(0.4f, flight, mark: mark), mark, body };
    }

    /// Char with a glowing rim, made for a radius of 1; the flames do the rest.
    static Node Burning(Look look)
    {
        var side = new FloorMarker { Radius = 1, Edge = Coral.WithAlpha(0.9f), EdgeWidth = 0.09f };
        var fire = new Particles(
            Underfoot(Motif.Splat, Fire.WithAlpha(0.95f), 1.02f),
            Underfoot(Motif.Splat, Colour.Rgb(0x5A2434, 0.92f), 0.94f),
            Underfoot(Motif.Soft, Fire.WithAlpha(0.9f), 0.95f) with { Solid = 0.2f },
            Rising(Motif.Flame, Fire, 15, 0.48f) with { Burst = 4, Radius = (0, 0.66f), Height = 0.34f, Rise = (0.1f, 0.35f) },
            Rising(Motif.Disc, Gold, 8, 0.04f) with { Radius = (0, 0.9f), Height = 0.3f }) { PlaysAtOnce = true };
        return new Node(look.Id) { look.Data(1, side: side), side, fire, new Node("Light") { new Lamp(Fire, 2.2f) { Flicker = 0.35f } } };
    }

    /// Degrees a second about each axis.
    sealed class Spinner(Vector3 speed) : Component
    {
        protected override void OnLateUpdate()
        {
            var turn = speed * ((float)(Clock.Time % 60) * Sums.Degree);
            Node.LocalRotation = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        }
    }
}
