using System.Numerics;
using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>Dovedu lobs bombs, which leave a burning puddle. Its ultimate throws dumplings, which leave puddles of hot soup.</summary>
sealed class DoveduAttacks() : HeroAttacks("Dovedu")
{
    public override AttackLook[] Attacks { get; } =
    [
        new("DOVEDU_BOMB", look => Lobbed(look, 0.34f)) { Start = [Puffs(Smoke, 3, 1.5f, 0.25f) with { Height = 1.5f }] },
        Explosion("DOVEDU_BLAST", smoke: 6),
        new("DOVEDU_PUDDLE", look => Burning(look, Cinder)) { End = [Puffs(Smoke, 5, 2, 0.3f) with { Height = -0.6f }] },

        new("DOVEDU_DUMPLING", look => Lobbed(look, 0.4f)) { Stock = 7 },
        Explosion("DOVEDU_SPLASH", smoke: 1) with { Stock = 7 },
        new("DOVEDU_SOUP", look => Burning(look, Soup)) { End = [Puffs(Smoke, 3, 2, 0.3f) with { Height = -0.6f }], Stock = 7 },
    ];

    public override TechniqueLook Ultimate { get; } = new()
    {
        Trigger = new(Closing(Fire, 0.4f), Boiling(Motif.Puff, Fire, 0.3f), Boiling(Motif.Bead, Gold, 0.2f)),
        Start = new(Light(Fire, 4), Puffs(Cream, 5, 3, 0.34f) with { Height = 2.6f, Lift = -0.5f }),
    };

    public override SampleShot Sample { get; } =
        new("DOVEDU_BOMB", 0.5f, 5, 4, new SampleShot("DOVEDU_BLAST", 1.1f, 0, 0), new SampleShot("DOVEDU_PUDDLE", 1.1f, 0, 0));

    public override Model[] Models => [Bomb.Model];

    static Colour Soup => Colour.Rgb(0x8E2A1E, 0.92f);

    static Node Lobbed(AttackLook look, float radius)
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

    /// <summary>Creates the look of an explosion. Most of it lies on the floor, so that heroes and foes in it can still be seen.</summary>
    static AttackLook Explosion(string id, int smoke) => new(id, AttackLook.Unseen)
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

    /// <summary>Creates a burning puddle for a radius of 1: charred ground with a glowing rim, and flames.</summary>
    static Node Burning(AttackLook look, Colour ground)
    {
        var side = new FloorMarker { Radius = 1, Edge = Coral.WithAlpha(0.9f), EdgeWidth = 0.09f };
        var fire = new Particles(
            Underfoot(Motif.Splat, Fire.WithAlpha(0.95f), 1.02f),
            Underfoot(Motif.Splat, ground, 0.94f),
            Underfoot(Motif.Soft, Fire.WithAlpha(0.9f), 0.95f) with { Solid = 0.2f },
            Rising(Motif.Flame, Fire, 9, 0.42f) with { Burst = 3, Radius = (0, 0.72f), Height = 0.32f, Rise = (0, 0.15f), Lift = 0 },
            Rising(Motif.Disc, Gold, 8, 0.04f) with { Radius = (0, 0.9f), Height = 0.3f })
        {
            PlaysAtOnce = true,
        };
        var light = new Node("Light") { new Lamp(Fire.WithAlpha(0.5f), 2) { Flicker = 0.35f } };
        return new Node(look.Id) { look.Data(1, side: side), side, fire, light };
    }

    static Emitter Boiling(Motif motif, Colour colour, float size) => Puffs(colour, 0, 2, size) with
    {
        Rate = 20,
        Duration = 0.4f,
        Radius = 0.3f,
        Height = 2.1f,
        Rise = (3, 6),
        Drag = 1,
        Gravity = 12,
    };
}
