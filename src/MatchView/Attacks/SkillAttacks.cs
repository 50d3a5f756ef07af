using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>The attacks that relics make. Those that cover an area are made for a radius of 1.</summary>
static class SkillAttacks
{
    public static readonly AttackLook[] All =
    [
        Blast("SKILL_BURST", Cream,
            Scatter(Motif.Twinkle, Gold, 7, 3) with { Size = (0.08f, 0.14f), Rise = (1.5f, 3), Gravity = 8 },
            Puffs(Pink, 6, 3.5f, 0.22f)),
        Blast("SKILL_FIRE_BURST", Fire,
            Scatter(Motif.Flame, Fire, 5, 4) with { Size = (0.12f, 0.22f), Rise = (0.5f, 1.5f) },
            Puffs(Gold, 3, 3, 0.2f)),
        Blast("SKILL_STAR", Gold,
            Stain(Ink.WithAlpha(0.25f), 0.7f, 1.5f),
            Sparks(Gold, 3, 0) with { Height = (1.5f, 4), Rise = -14, Drag = 0, Life = 0.16f, Size = 0.3f },
            new()
            {
                Burst = 1, Life = 0.6f, Height = 0.3f, Rise = 2.6f, Gravity = 9, Motif = Motif.Star, Size = 0.42f, Growth = Shrink,
                Colours = Gold, Spin = 400, Lift = 0.6f,
            }),

        Area("SKILL_FIRE_RING", Underfoot(Motif.Soft, Fire.WithAlpha(0.18f), 1.2f), Rim(Motif.Flame, Fire, 44, 0.16f)) with
        {
            Impact = [Scatter(Motif.Flame, Fire, 2, 2)],
        },
        Area("SKILL_FROST_RING", Underfoot(Motif.Soft, Ice.WithAlpha(0.22f), 1.2f), Rim(Motif.Icicle, Ice, 40, 0.1f)) with
        {
            Impact = [Scatter(Motif.Flake, Ice, 2, 2)],
        },
        Area("SKILL_FROST_PATCH",
            Underfoot(Motif.Splat, Sky.WithAlpha(0.55f), 1), Underfoot(Motif.Flake, Ice.WithAlpha(0.85f), 0.7f),
            Rim(Motif.Spark, Ice, 5, 0.13f) with { Radius = (0, 0.9f) }),
        Area("SKILL_SLIME",
            Underfoot(Motif.Splat, Lime.WithAlpha(0.55f), 1), Rim(Motif.Bubble, Lime, 3, 0.2f) with { Radius = (0, 0.7f) }) with
        {
            Stock = 10,
        },

        new("SKILL_LIGHTNING", Lightning) { Impact = [Light(Gold, 2.6f), Scatter(Motif.Bolt, Gold, 3, 4) with { Size = (0.2f, 0.3f) }] },
    ];

    /// <summary>Creates the look of a blast, which lasts one tick.</summary>
    static AttackLook Blast(string id, Colour colour, params Emitter[] debris) =>
        new(id, AttackLook.Unseen) { Fit = size => size.X / 2, Start = [Wave(colour, 1.1f), Light(colour, 2, 0.35f), .. debris] };

    /// <summary>
    /// Creates the look of an area that stays for a while. It has a red edge only if it is hostile:
    /// a trail of the player's own areas would become a tangle of rings.
    /// </summary>
    static AttackLook Area(string id, params Emitter[] emitters) => new(id, look =>
    {
        var side = new FloorMarker { Radius = 1, Edge = Coral.WithAlpha(0.6f), EdgeWidth = 0.05f };
        var data = look.Data(1, side: side);
        data.MarksOnlyDanger = true;
        return new Node(id) { data, side, new Particles(emitters) { PlaysAtOnce = true } };
    })
    {
        Stock = 2,
    };

    static Emitter Rim(Motif motif, Colour colour, float rate, float size) =>
        Rising(motif, colour, rate, size) with { Radius = 0.95f, Height = 0.08f, Rise = (0, 0.1f), Lift = 0 };

    static Node Lightning(AttackLook look)
    {
        var flight = new LinealAttackViewVerticalController(AttackLook.FlyingHeight);
        var forks = Wake(Motif.Bolt, Gold, 50, 0.45f) with { Turn = (0, 360), Life = (0.15f, 0.25f) };
        var body = new Node("Body")
        {
            flight,
            new Trail(0.22f, 0.2f, Gradient.Fading(Cream, 0.3f)),
            new Particles(forks) { PlaysAtOnce = true },
        };
        return new Node(look.Id) { look.Data(0.5f, flight), body };
    }
}
