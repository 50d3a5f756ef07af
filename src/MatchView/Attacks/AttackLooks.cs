using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

/// What attacks look like, and what their looks are built from.
static partial class AttackLooks
{
    /// `Start`, `Impact` and `End` become the effects with those words after its id. `Fit` gives the start effect its scale.
    internal sealed record Look(string Id, Func<Look, Node> Build)
    {
        public Emitter[]? Start { get; init; }
        public Emitter[]? Impact { get; init; }
        public Emitter[]? End { get; init; }
        public Func<Vector3, float> Fit { get; init; } = _ => 1;
        public bool StartFollows { get; init; }

        /// How many of it, and of each of its effects, are built before the match.
        public int Stock { get; init; } = 4;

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

    public static readonly Look Placeholder = PaperShot("UNKNOWN", 0.25f, Cream, () => Fireball(0.5f, Cream), Sparks(Cream, 3, 5)) with
    {
        Start = null, Impact = null, End = null,
    };

    public static readonly Look[] All = [.. BasicAttacks(), .. Ultimates(), .. SkillAttacks()];

    public static IEnumerable<ParticleSetup> Effects()
    {
        foreach (var look in All)
        {
            if (look.Start is { } start) yield return new(look.Id + "_START", () => new AttackEffectView(look.Fit).With(start), look.Stock);
            if (look.Impact is { } impact)
                yield return new(look.Id + "_IMPACT", () => new AttackEffectView(_ => 1, FlyingHeight).With(impact), look.Stock + 3);
            if (look.End is { } end)
                yield return new(look.Id + "_END", () => new AttackEffectView(_ => 1, FlyingHeight).With(end), look.Stock);
        }
    }

    static Node Unseen(Look look) => new(look.Id) { look.Data(0.5f) };

    static Node Solid(Model model, Vector3 spin) =>
        new("Model") { new ModelRenderer(model) { Material = { Outline = 3 } }, new Spinner(spin) };

    static Node Lobbed(Look look, float radius)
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
            Solid(Bomb.Model, new Vector3(420, 0, 90)),
        };
        return new Node(look.Id) { look.Data(0.5f * 0.26f / radius, flight, mark: mark), mark, body };
    }

    /// Char with a glowing rim, made for a radius of 1; the flames do the rest.
    static Node Burning(Look look, Colour ground)
    {
        var side = new FloorMarker { Radius = 1, Edge = Coral.WithAlpha(0.9f), EdgeWidth = 0.09f };
        var fire = new Particles(
            Underfoot(Motif.Splat, Fire.WithAlpha(0.95f), 1.02f),
            Underfoot(Motif.Splat, ground, 0.94f),
            Underfoot(Motif.Soft, Fire.WithAlpha(0.9f), 0.95f) with { Solid = 0.2f },
            Rising(Motif.Flame, Fire, 9, 0.42f) with { Burst = 3, Radius = (0, 0.72f), Height = 0.32f, Rise = (0, 0.15f), Lift = 0 },
            Rising(Motif.Disc, Gold, 8, 0.04f) with { Radius = (0, 0.9f), Height = 0.3f }) { PlaysAtOnce = true };
        var light = new Node("Light") { new Lamp(Fire.WithAlpha(0.5f), 2) { Flicker = 0.35f } };
        return new Node(look.Id) { look.Data(1, side: side), side, fire, light };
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
