using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;

namespace Gorvash.MatchView;

// What the heroes throw: large shapes cut from paper, each in the colour of its hero. A radius is that of the attack in the game data.
static partial class AttackLooks
{
    static Look[] BasicAttacks() =>
    [
        PaperShot("DIZ_FEATHER", 0.26f, Teal, () => Feather(0.72f, Teal, Gold), Scatter(Motif.Feather, Teal, 2, 3) with { Size = 0.22f }),
        PaperShot("DUZI_EMBER", 0.42f, Fire, () => Fireball(0.76f, Fire), Scatter(Motif.Flame, Fire, 3, 3),
            Wake(Motif.Puff, Smoke, 12, 0.22f)),
        PaperShot("ZOVODO_DROP", 0.3f, Blood, Bead, Scatter(Motif.Bead, Blood, 4, 3), Wake(Motif.Bead, Blood, 14, 0.16f)),
        PaperShot("VEZEVIR_WISP", 0.28f, Lime, Wisp, Scatter(Motif.Twinkle, Violet, 4, 3), Wake(Motif.Twinkle, Violet, 12, 0.2f)),
        PaperShot("RIDADEZ_GUST", 0.7f, Ice, Gust, Scatter(Motif.Flake, Ice, 4, 3),
            Wake(Motif.Flake, Ice, 16, 0.2f) with { Radius = (0.2f, 0.7f) }),
        PaperShot("VOZI_BALL", 0.3f, Pink, () => Solid(Shots.Ball, new(720, 0, 0)), Scatter(Motif.Twinkle, Gold, 3, 4)),
        Swing("ZODO_FLAME", Motif.Blaze, Fire, Scatter(Motif.Flame, Fire, 3, 1.6f) with
        {
            Life = 0.3f, Spread = 90, Radius = 0.6f, Height = 0.3f, Rise = 0.5f, Gravity = 0, Size = 0.11f, Spin = 0,
        }),
        Swing("ZUVOD_BASH", Motif.Crescent, Cobalt,
            Puffs(Dust, 5, 1.6f, 0.1f) with { Spread = 130, Radius = 0.75f, Height = 0.05f, Rise = (0.1f, 0.6f) }),
        new("DOVEDU_BOMB", look => Lobbed(look, 0.34f)) { Start = [Puffs(Smoke, 3, 1.5f, 0.25f) with { Height = 1.5f }] },
        Explosion("DOVEDU_BLAST", smoke: 6),
        new("DOVEDU_PUDDLE", look => Burning(look, Cinder)) { End = [Puffs(Smoke, 5, 2, 0.3f) with { Height = -0.6f }] },
    ];

    static Look[] Ultimates() =>
    [
        PaperShot("DIZ_PLUME", 0.26f, Gold, () => Feather(0.76f, Gold, Teal), Scatter(Motif.Feather, Gold, 1, 4) with { Size = 0.26f }) with
        {
            Start = null, Stock = 10,
        },
        PaperShot("DUZI_SLAG", 0.42f, Fire, Slag, Scatter(Motif.Scrap, Gold, 5, 4), Wake(Motif.Puff, Smoke, 14, 0.34f)) with
        {
            Start = null, Stock = 5,
        },
        new("DOVEDU_DUMPLING", look => Lobbed(look, 0.4f)) { Stock = 7 },
        Explosion("DOVEDU_SPLASH", smoke: 1) with { Stock = 7 },
        new("DOVEDU_SOUP", look => Burning(look, Soup)) { End = [Puffs(Smoke, 3, 2, 0.3f) with { Height = -0.6f }], Stock = 7 },
        new("VOZI_STOMP", Unseen) { Impact = [Bang(Pink, 0.6f)], Stock = 1 },
        new("RIDADEZ_FROST", Unseen) { Impact = [Scatter(Motif.Icicle, Frost, 3, 3)], Stock = 1 },
        Aura("ZODO_COMET", Fire.WithAlpha(0.3f), () => new Comet()) with { Impact = [Scatter(Motif.Flame, Fire, 4, 5), Bang(Fire, 0.65f)] },
        Aura("ZUVOD_RAMPART", Sky.WithAlpha(0.5f), () => new WalkingWalls()) with { Impact = [Bang(Sky, 0.55f)] },
        Aura("ZOVODO_THIRST", Wine.WithAlpha(0.7f), () => new Whirlpool()) with { Impact = [Scatter(Motif.Bead, Blood, 3, 2)] },
        Aura("VEZEVIR_HOUR", Dusk.WithAlpha(0.75f), () => new ClockDial()),
    ];

    static Colour Soup => Colour.Rgb(0x8E2A1E, 0.92f);
    static Colour Dusk => Colour.Rgb(0x4B2A9C);

    /// A shot. Its trail says where it comes from, and the mark below it whose it is.
    static Look PaperShot(string id, float radius, Colour colour, Func<Node> head, Emitter splash, Emitter? wake = null) =>
        new(id, look =>
        {
            var flight = new LinealAttackViewVerticalController(FlyingHeight);
            var side = new FloorMarker { Radius = radius, Fill = Coral.WithAlpha(0.45f), InnerStrength = 1 };
            var streak = new Trail(0.14f, MathF.Min(radius * 1.8f, 0.7f), Gradient.Fading(colour.WithAlpha(0.8f), 0)) { Solid = 0.7f };
            var body = new Node("Body") { flight, streak, head() };
            if (wake is not null) body.Add(new Particles(wake) { PlaysAtOnce = true });
            return new Node(id) { look.Data(radius, flight, side), side, body };
        })
        {
            Start = [Bang(colour, 0.3f, 0.12f) with { Height = FlyingHeight, Radius = 0.8f, Spread = 0, Lift = 0 }],
            Impact = [splash, Bang(colour, 0.46f)],
            End = [Puffs(colour, 3, 1.6f, 0.17f) with { Height = 0, Life = 0.25f }],
        };

    static Node Feather(float size, Colour vane, Colour eye) =>
        Head(new(Motif.Feather, size, vane) { Behind = size * 0.4f, Inlay = (Motif.FeatherEye, size, eye, size * 0.4f) });

    static Node Fireball(float size, Colour colour, (Motif, float, Colour, float)? core = null) =>
        Head(new(Motif.Fireball, size, colour) { Behind = size * 0.4f, Flutter = 0.07f, Inlay = core });

    static Node Bead() => Head(new(Motif.Bead, 0.66f, Blood) { Behind = 0.25f, Flutter = 0.08f });

    static Node Wisp() => Fireball(0.76f, Violet, (Motif.Twinkle, 0.38f, Lime, 0));

    static Node Gust() => Head(new(Motif.Gust, 0.92f, Frost) { Behind = 0.15f, Flutter = 0.04f });

    static Node Slag() => Fireball(0.95f, Colour.Rgb(0xF2452F), (Motif.Shot, 0.36f, Colour.Rgb(0x3E4C8F), 0));

    static Node Head(Cutout shape) => new("Head") { shape };

    /// It is over in a tick, so all that one sees is its start effect, made for a reach of 1.
    static Look Swing(string id, Motif motif, Colour colour, Emitter wake) => new(id, Unseen)
    {
        Fit = size => size.Z / 2,
        Start =
        [
            new()
            {
                Burst = 1, Life = 0.26f, Spread = 0, Radius = 0.22f, Height = 0.22f, Speed = 2.2f, Drag = 8,
                Motif = motif, Form = ParticleForm.Level, Size = 0.56f, Growth = new((0, 0.6f), (0.25f, 1), (1, 1.05f)),
                Colours = Gradient.Fading(colour, 0.7f),
            },
            wake,
        ],
        Impact = [Sparks(colour, 4, 8), Bang(colour, 0.52f)],
    };

    /// Most of it lies on the floor, so that whoever is caught in it can still be seen.
    static Look Explosion(string id, int smoke) => new(id, Unseen)
    {
        Fit = size => size.X / 2,
        Impact = [Bang(Gold, 0.45f)],
        Start =
        [
            Stain(Ink.WithAlpha(0.3f), 0.9f, 3), Light(Fire, 2.2f, 0.3f),
            Bang(Fire, 1.45f, 0.34f) with { Form = ParticleForm.Stain },
            Puffs(Smoke, smoke, 3, 0.3f) with { Radius = 0.6f, Lift = 0 },
            Sparks(Gold, 4, 6) with { Motif = Motif.Fireball, Height = 0.3f, Size = (0.13f, 0.2f), Lift = 0 },
            Bang(Gold, 0.85f, 0.16f) with { Height = 0.5f, Lift = 0 },
        ],
    };

    /// A round area, made for a radius of 1. Its rim says whose it is.
    static Look Aura(string id, Colour ground, Func<Figure> figure) => new(id, look =>
    {
        var floor = new AuraGround(ground);
        var side = new FloorMarker { Edge = Coral, EdgeWidth = 0.14f };
        return new Node(id) { look.Data(1, side: side), floor, side, figure() };
    })
    {
        Stock = 1,
    };
}
