using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Look.Palette;
using static Gorvash.Look.Emitters;
using static Gorvash.MatchView.ParticleUtils;

namespace Gorvash.MatchView;

/// Every effect of a match, by id. Those that belong to a toy are placed from its feet.
public static class EffectTemplates
{
    static readonly Model FreedSoul = Soul.In("#7FE2FF").Prepare();

    public static ParticleEffectSettings Settings { get; } = new(
        [
            .. LifeAndDeath(), .. Shields(), .. AlteredStates(), .. Souls(),
            .. AttackLooks.Effects(), .. TechniqueLooks.Effects(), .. SkillLooks.Effects(),
            .. FoeEffects.All(), .. FoeAttackLooks.Effects(), DoorViewData.Effect,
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
        Effect(HEAL, 4,
            Wave(Mint, 1.1f, 0.5f) with { Follows = true },
            Rising(Motif.Plus, Mint, 9, 0.24f) with { Burst = 2, Duration = 0.35f, Lift = 1.2f }),
    ];

    static ParticleSetup[] Shields()
    {
        // Behind the hero, with no more than a breath of it in front.
        var dome = new Emitter { Burst = 1, Height = 1, Follows = true, Motif = Motif.Bubble, Size = 1.5f, Solid = 0.45f, Lift = -1.1f };
        return
        [
            Effect(SkinViewData.ShieldActivate + SkinViewData.DefaultShield, 1,
                Wave(Sky, 1.9f) with { Follows = true }, Flash(Sky, 1.8f, 0.3f) with { Height = 1, Follows = true }),
            Effect(SkinViewData.ShieldIdle + SkinViewData.DefaultShield, 2,
                Underfoot(Motif.Ring, Sky.WithAlpha(0.7f), 1.2f),
                dome with { Life = Forever, Growth = Breathe, Colours = Sky.WithAlpha(0.7f) },
                dome with { Life = Forever, Growth = Breathe, Colours = Sky.WithAlpha(0.3f), Size = 1.33f, Lift = 1.6f }),
            Effect(SkinViewData.ShieldHit + SkinViewData.DefaultShield, 2,
                dome with { Life = 0.22f, Growth = new((0, 0.95f), (1, 1.2f)), Colours = Gradient.Fading(Cream, 0.2f) },
                Sparks(Ice, 7, 7) with { Height = 1, Radius = 1 }),
            Effect(SkinViewData.ShieldDeactivate + SkinViewData.DefaultShield, 1,
                dome with { Life = 0.2f, Growth = new((0, 1), (1, 1.45f)), Colours = Gradient.Fading(Ice, 0) },
                Scatter(Motif.Spark, Ice, 14, 4) with { Height = (0.6f, 1.8f), Radius = 1.1f, Size = (0.18f, 0.3f) }),
        ];
    }

    static IEnumerable<ParticleSetup> AlteredStates() =>
        from state in Enum.GetValues<eAlteredStateType>()
        where state != eAlteredStateType.None
        select Effect(ToAlteredState(state), state is eAlteredStateType.Burn or eAlteredStateType.Cold ? 8 : 4, LookOf(state));

    static Emitter[] LookOf(eAlteredStateType state) => state switch
    {
        eAlteredStateType.Burn or eAlteredStateType.DoveduPsv =>
        [
            // The large flames stand behind their victim and frame it; only small ones lick at its feet.
            Underfoot(Motif.Soft, Fire.WithAlpha(0.5f), 1.2f) with { Solid = 0.2f },
            Rising(Motif.Flame, Fire, 11, 0.46f) with { Radius = (0.75f, 0.95f), Height = (0.8f, 1.1f), Rise = (0.5f, 0.9f), Lift = -0.9f },
            Rising(Motif.Flame, Fire, 7, 0.26f) with { Radius = (0.55f, 0.75f), Height = 0.2f, Rise = 0.2f, Lift = 0 },
        ],
        eAlteredStateType.Cold or eAlteredStateType.Ridadez =>
            [Underfoot(Motif.Splat, Ice.WithAlpha(0.6f), 1.2f),
                Rising(Motif.Flake, Ice, 10, 0.26f) with { Height = (1.2f, 2), Rise = -1 }],
        eAlteredStateType.Frozen =>
            [Underfoot(Motif.Star, Ice.WithAlpha(0.85f), 1.6f), Rising(Motif.Spark, Ice, 6, 0.26f) with { Rise = 0, Lift = 1.2f }],
        eAlteredStateType.Paralyzed =>
            [Rising(Motif.Bolt, Gold, 16, 0.42f) with { Life = 0.25f, Radius = 0.7f, Rise = 0, Turn = (-40, 40), Lift = 1 }],
        eAlteredStateType.Sticky =>
            [Underfoot(Motif.Splat, Gold.WithAlpha(0.85f), 1.25f),
                Rising(Motif.Drop, Gold, 9, 0.24f) with { Height = (0.7f, 1.3f), Rise = -0.9f }],
        eAlteredStateType.Toxic =>
            [Underfoot(Motif.Splat, Lime.WithAlpha(0.6f), 1.2f), Rising(Motif.Bubble, Lime, 12, 0.24f) with { Lift = 1.2f }],
        eAlteredStateType.Cursed =>
            [Underfoot(Motif.Soft, Violet, 1.5f), Rising(Motif.Swirl, Violet, 8, 0.34f) with { Spin = 260 }],
        eAlteredStateType.DuziPsv => [Rising(Motif.Puff, Smoke, 5, 0.3f) with { Height = (1.6f, 2.2f) }],
        eAlteredStateType.VoziDefi or eAlteredStateType.VoziPsv => [Circling(Motif.Twinkle, Pink, 2.1f) with { Burst = 4, Radius = 0.75f }],
        eAlteredStateType.DuziDefi =>
            [Underfoot(Motif.Bang, Fire, 1.15f), Rising(Motif.Puff, Smoke, 6, 0.2f) with { Height = 0.2f, Lift = 0 }],
        eAlteredStateType.Red => [Circling(Motif.Drop, Blood, 0.7f)],
        eAlteredStateType.Blue => [Circling(Motif.Drop, Sky, 0.7f)],
        eAlteredStateType.Yellow => [Circling(Motif.Drop, Gold, 0.7f)],
        eAlteredStateType.Green => [Circling(Motif.Drop, Mint, 0.7f)],
        _ => [Circling(Motif.Spark, Gold, 1.5f)],
    };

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
