using Gorvash.Engine;
using Gorvash.Engine.World;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>
/// The effects of relics and passive skills, by the ids in gamedata/skills.json. Heights are measured from the toy's feet.
/// A hero may carry six relics, so each effect is only a few shapes, and leaves the face free.
/// </summary>
static class SkillLooks
{
    const float Chest = 1, Overhead = 3.3f;

    public static IEnumerable<ParticleSetup> Effects() =>
        from look in OnOwner().Concat(OnTarget())
        select new ParticleSetup("SKILL_" + look.Id, () => new ParticleEffectView().With(look.Emitters), InitialSize: 1);

    static (string Id, Emitter[] Emitters)[] OnOwner() =>
    [
        ("BEAT", [Ripple(Blood, 1.7f), Ripple(Gold, 1.2f) with { Delay = 0.07f }, Sign(Motif.Bang, Blood)]),
        ("BREEZE", [Whirl(Motif.Swirl, Mint, 0.35f)]),
        ("CANDLE", [Ripple(Violet, 2.2f), Sign(Motif.Flame, Violet), Updraught(Motif.Flame, Violet, 6)]),
        ("CHIME", [Ripple(Cream, 1.6f), Whirl(Motif.Spark, Gold, 1.9f)]),
        ("CLANG", [Sparks(Ice, 4, 6) with { Height = Chest, Radius = 0.6f }, Whirl(Motif.Spark, Cream, Chest) with { Burst = 2 }]),
        ("COINS", [Spill(Motif.Bead, Gold, 4)]),
        ("DASH", [Behind(Motif.Feather, Cream), Sparks(Cream, 3, -6) with { Height = 0.3f, Spread = 50 }]),
        ("DRIZZLE", [Spill(Motif.Drop, Sky, 6) with { Height = Overhead, Rise = (0.5f, 2) }]),
        ("ENCORE", [Ripple(Gold, 2.6f), Light(Gold, 3.5f, 0.6f), Updraught(Motif.Twinkle, Gold, 8)]),
        ("GATHER", [Whirl(Motif.Flame, Ice, Chest) with { Speed = -1.2f }]),
        ("HEARTBEAT", [Ripple(Pink, 1.3f), Ripple(Pink, 1.6f) with { Delay = 0.18f }]),
        ("HUM", [Sign(Motif.Ring, Violet) with { Growth = Widen, Colours = Gradient.Fading(Violet, 0.5f), Rise = 0, Size = 0.5f }]),
        ("LUCK", [Ripple(Lime, 1.6f), Spill(Motif.Plus, Lime, 4), Spill(Motif.Twinkle, Cream, 3)]),
        ("PURSUIT", [Behind(Motif.Flame, Gold)]),
        ("RAGE", [Updraught(Motif.Puff, Blood, 3) with { Height = 2.4f }]),
        ("ROOTED", [Ripple(Lime, 1.3f), Updraught(Motif.Feather, Lime, 6) with { Height = 0.15f, Rise = 0.2f }]),
        ("SPINES", [Sparks(Lime, 8, 7) with { Motif = Motif.Needle, Size = 0.4f, Height = Chest, Radius = 0.7f, Rise = 0 }]),
        ("STEAM", [Updraught(Motif.Swirl, Cream, 2) with { Height = Overhead, Radius = 0.4f }]),
        ("STRUT", [Whirl(Motif.Feather, Teal, 1.6f) with { Burst = 6, Life = 0.9f }]),
        ("THIRST", [Whirl(Motif.Drop, Blood, 0.5f)]),
        ("TWINS", [Spill(Motif.Bead, Pink, 2) with { Height = 2.2f }]),
        ("WHIRR", [Sign(Motif.Swirl, Gold) with { Spin = 900, Rise = 0 }]),
    ];

    static (string Id, Emitter[] Emitters)[] OnTarget() =>
    [
        ("BITE", [Spill(Motif.Bead, Blood, 3)]),
        ("EDGE", [Mark(Motif.Crescent, Ice, 0.55f) with { Turn = (-60, 60) }]),
        ("FLARE", [Spill(Motif.Flame, Fire, 4) with { Size = (0.2f, 0.3f), Spin = 0, Gravity = 4 }]),
        ("HONEY", [Spill(Motif.Drop, Gold, 6), Stain(Gold.WithAlpha(0.7f), 0.8f, 1)]),
        ("PINCH", [Spill(Motif.Spark, Ice, 4) with { Size = (0.2f, 0.28f) }]),
        ("POW", [Ripple(Coral, 1.2f), Puffs(Cream, 4, 4, 0.26f) with { Radius = 0.7f }]),
        ("PRICK", [Sparks(Lime, 4, -4) with { Motif = Motif.Needle, Size = 0.4f, Height = Chest, Radius = 1.4f, Rise = 0 }]),
        ("RAINBOW", [Spill(Motif.Spark, Fire, 2), Spill(Motif.Spark, Lime, 2), Spill(Motif.Spark, Sky, 2), Spill(Motif.Spark, Violet, 2)]),
        ("SAWDUST", [Spill(Motif.Scrap, Dust, 4)]),
        ("SHATTER", [Spill(Motif.Icicle, Ice, 5), Sparks(Ice, 4, 9) with { Height = Chest }]),
        ("SNOW", [Ripple(Ice, 1.5f), Spill(Motif.Flake, Ice, 6)]),
        ("SPORES", [Puffs(Lime, 5, 3, 0.3f) with { Radius = 0.7f, Height = Chest }]),
        ("SPOTTED", [Mark(Motif.Ring, Gold, 0.9f) with { Growth = new((0, 1), (1, 0.5f)), Colours = Gradient.Fading(Gold, 0.5f) }]),
        ("STITCH", [Mark(Motif.Plus, Pink, 0.28f) with { Turn = 45, Burst = 2, Radius = 0.6f }]),
        ("ZAP", [Light(Gold, 3), Sign(Motif.Bolt, Gold) with { Size = 0.6f, Rise = -2.5f, Life = 0.25f }]),
    ];

    static Emitter Ripple(Colour colour, float radius) => Wave(colour, radius, 0.4f) with { Follows = true };

    /// <summary>One shape over the head.</summary>
    static Emitter Sign(Motif motif, Colour colour) => Mark(motif, colour, 0.48f) with { Height = Overhead, Rise = 0.8f, Life = 0.45f };

    /// <summary>One shape on the body.</summary>
    static Emitter Mark(Motif motif, Colour colour, float size) => new()
    {
        Burst = 1, Life = 0.28f, Height = Chest, Follows = true, Motif = motif, Size = size, Growth = Pop, Colours = colour, Lift = 1.2f,
    };

    static Emitter Spill(Motif motif, Colour colour, int count) =>
        Scatter(motif, colour, count, 4) with { Height = Chest, Radius = 0.75f, Size = (0.22f, 0.3f) };

    static Emitter Updraught(Motif motif, Colour colour, int count) => Rising(motif, colour, 0, 0.36f) with { Burst = count, Radius = 1 };

    /// <summary>Shapes that circle around the toy for a moment.</summary>
    static Emitter Whirl(Motif motif, Colour colour, float height) =>
        Circling(motif, colour, height) with { Burst = 3, Life = 0.6f, Radius = 1.1f, Orbit = 480, Size = 0.34f, Growth = Swell };

    /// <summary>A short trail of shapes behind the feet.</summary>
    static Emitter Behind(Motif motif, Colour colour) =>
        Wake(motif, colour, 14, 0.42f) with { Duration = 0.45f, Life = 0.5f, Height = 0.2f, Radius = 0.5f };
}
