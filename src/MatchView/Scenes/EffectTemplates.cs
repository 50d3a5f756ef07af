using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;
using static Gorvash.MatchView.ParticleUtils;

namespace Gorvash.MatchView;

/// <summary>Every effect of a match, by id. Effects on a toy start at its feet, so their heights are measured from there.</summary>
public static class EffectTemplates
{
    static readonly Model FreedSoul = Soul.In("#7FE2FF").Prepare();

    public static ParticleEffectSettings Settings { get; } = new(
        [
            .. LifeAndDeath(), .. ShieldLook.All.SelectMany(Shield), .. AlteredStateLooks.Effects(), .. Souls(),
            .. AttackLook.Effects(), .. HeroAttacks.Effects(), .. SkillLooks.Effects(),
            .. FoeEffects.All(), .. FoeAttackLooks.Effects(), .. BoosterView.Effects(), DoorViewData.Effect,
        ],
        Effect("DEFAULT", 1, Flash(Cream, 0.8f), Sparks(Cream, 5, 5)));

    static ParticleSetup Effect(string id, int stock, params Emitter[] emitters) =>
        new(id, () => new ParticleEffectView().With(emitters), stock);

    static ParticleSetup[] LifeAndDeath() =>
    [
        Effect(ENEMY_DEATH, 8,
            Wave(Cream, 0.9f), Puffs(Dust, 5, 3.5f, 0.28f)),
        Effect(CHARACTER_DEATH, 3,
            Stain(Ink.WithAlpha(0.35f), 1.2f, 5), Wave(Cream, 3.2f, 0.5f), Wave(Ice, 2.2f, 0.6f) with { Delay = 0.1f },
            Light(Sky, 4.5f, 0.8f),
            Puffs(Dust, 11, 8, 0.55f), Shards(14, 4.2f), Sparks(Ice, 14, 13) with { Height = 1 },
            Flash(Sky, 2.2f, 0.25f) with { Height = 1 }, Star(Sky, 1.4f, 0.28f) with { Height = 1 },
            new() { Burst = 1, Life = 1.7f, Height = 1, Rise = 1.5f, Size = 1.1f, Growth = Swell, Colours = Sky.WithAlpha(0.6f),
                Solid = 0 },
            new() { Burst = 1, Life = 1.7f, Height = 1, Rise = 1.5f, Model = FreedSoul, Size = 2,
                Growth = new((0, 0), (0.15f, 1), (0.8f, 1), (1, 0)) }),
        Effect(CHARACTER_RESURRECTED, 1,
            Wave(Gold, 2.4f, 0.6f), Light(Gold, 4, 0.9f), Flash(Gold, 2, 0.6f) with { Height = 1 },
            Rising(Motif.Spark, Gold, 40, 0.3f) with { Duration = 0.6f, Radius = (0.5f, 0.9f), Rise = (2, 4), Orbit = 240 }),

        // Calm and long, because some attacks heal their hero a little at each hit, and no new effect starts while one is playing.
        Effect(HEAL, 4,
            Wave(Mint, 1.1f, 0.5f) with { Follows = true },
            Rising(Motif.Plus, Mint, 3, 0.24f) with { Burst = 2, Duration = 1.2f, Lift = 1.2f }),
    ];

    static ParticleSetup[] Shield(ShieldLook look)
    {
        // The dome is drawn behind the hero. Only the idle effect adds a faint copy in front.
        var dome = new Emitter { Burst = 1, Height = 1, Follows = true, Motif = Motif.Bubble, Size = 1.5f, Solid = 0.45f, Lift = -1.1f };
        var (suffix, colour, shine, chip) = look;
        var stock = suffix == ShieldLook.DefaultSuffix ? 1 : 0;
        return
        [
            Effect(SkinViewData.ShieldActivate + suffix, stock,
                Wave(colour, 1.9f) with { Follows = true }, Flash(colour, 1.8f, 0.3f) with { Height = 1, Follows = true }),
            Effect(SkinViewData.ShieldIdle + suffix, 2 * stock,
                Underfoot(Motif.Ring, colour.WithAlpha(0.7f), 1.2f),
                dome with { Life = Forever, Growth = Breathe, Colours = colour.WithAlpha(0.7f) },
                dome with { Life = Forever, Growth = Breathe, Colours = colour.WithAlpha(0.3f), Size = 1.33f, Lift = 1.6f }),
            Effect(SkinViewData.ShieldHit + suffix, 2 * stock,
                dome with { Life = 0.22f, Growth = new((0, 0.95f), (1, 1.2f)), Colours = Gradient.Fading(Cream, 0.2f) },
                Sparks(shine, 7, 7) with { Height = 1, Radius = 1 }),
            Effect(SkinViewData.ShieldDeactivate + suffix, stock,
                dome with { Life = 0.2f, Growth = new((0, 1), (1, 1.45f)), Colours = Gradient.Fading(shine, 0) },
                Scatter(chip, shine, 14, 4) with { Height = (0.6f, 1.8f), Radius = 1.1f, Size = (0.18f, 0.3f) }),
        ];
    }

    static IEnumerable<ParticleSetup> Souls()
    {
        (string Id, string Hex)[] kinds =
            [(ENEMY_SOUL_BLUE, "#7FE2FF"), (ENEMY_SOUL_GREEN, "#6FF0A8"), (ENEMY_SOUL_PURPLE, "#C08BFF"), (ENEMY_SOUL_GOLD, "#FFD04A")];
        foreach (var (id, hex) in kinds)
        {
            var (colour, model) = (Colour.Hex(hex), Soul.In(hex));
            yield return new ParticleSetup(id, () => FlyingSoul(model, colour), InitialSize: 6);
            yield return Effect(ToCollectableType(id), 3,
                Wave(colour, 1.25f, 0.3f) with { Follows = true }, Sparks(colour, 5, 5) with { Radius = 0.6f, Lift = 0 });
        }
    }

    static Node FlyingSoul(Model model, Colour colour)
    {
        var soul = new ParticleEffectMagnetView().With(Wake(Motif.Spark, colour, 10, 0.12f));
        soul.Add(new Node("Soul")
        {
            new ModelRenderer(model), new Halo(0.6f, colour.WithAlpha(0.5f)) { Lift = -0.4f }, new Shadow(0.15f, 0.6f),
            new Trail(0.2f, 0.4f, Gradient.Fading(colour, 0)), new Lamp(colour.WithAlpha(0.35f), 1.3f),
        }).LocalScale = new(1.5f);
        return soul;
    }
}
