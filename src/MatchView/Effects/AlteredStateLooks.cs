using Gorvash.Engine;
using Gorvash.Engine.World;
using Gorvash.Look;
using Gorvash.Sim;
using static Gorvash.Look.Emitters;
using static Gorvash.Look.Palette;

namespace Gorvash.MatchView;

/// <summary>The effects and badges of altered states. Those that only one hero causes are defined in the file of its toy.</summary>
static class AlteredStateLooks
{
    static readonly Dictionary<eAlteredStateType, AlteredStateLook> ByState = new AlteredStateLook[]
    {
        new(eAlteredStateType.Burn, AlteredStateLook.Burning) { Badge = ("icon_burn", Colour.Rgb(0xFF8A4D)) },
        new(eAlteredStateType.Cold, AlteredStateLook.Cold) { Badge = ("icon_cold", Theme.Sky) },
        new(eAlteredStateType.Frozen,
            Underfoot(Motif.Star, Ice.WithAlpha(0.85f), 1.6f), Rising(Motif.Spark, Ice, 6, 0.26f) with { Rise = 0, Lift = 1.2f })
        {
            Badge = ("icon_cold", Theme.Souls),
        },
        new(eAlteredStateType.Paralyzed,
            Rising(Motif.Bolt, Gold, 16, 0.42f) with { Life = 0.25f, Radius = 0.7f, Rise = 0, Turn = (-40, 40), Lift = 1 })
        {
            Badge = ("icon_bolt", Theme.Coins),
        },
        new(eAlteredStateType.Sticky,
            Underfoot(Motif.Splat, Gold.WithAlpha(0.85f), 1.25f),
            Rising(Motif.Drop, Gold, 9, 0.24f) with { Height = (0.7f, 1.3f), Rise = -0.9f })
        {
            Badge = ("relic_025", Gold),
        },
        new(eAlteredStateType.Toxic,
            Underfoot(Motif.Splat, Lime.WithAlpha(0.6f), 1.2f), Rising(Motif.Bubble, Lime, 12, 0.24f) with { Lift = 1.2f })
        {
            Badge = ("icon_toxic", Colour.Rgb(0x8BE04E)),
        },
        new(eAlteredStateType.Cursed, Underfoot(Motif.Soft, Violet, 1.5f), Rising(Motif.Swirl, Violet, 8, 0.34f) with { Spin = 260 })
        {
            Badge = ("icon_moon", Theme.Tokens),
        },
        Boosted(eAlteredStateType.Red, "booster_pepper", Blood),
        Boosted(eAlteredStateType.Blue, "booster_whirligig", Sky),
        Boosted(eAlteredStateType.Green, "booster_teacup", Mint),
    }.Concat(HeroToy.All.SelectMany(hero => hero.States)).ToDictionary(look => look.State);

    public static IEnumerable<AlteredStateLook> All => ByState.Values;

    public static AlteredStateLook Of(eAlteredStateType state) =>
        ByState.GetValueOrDefault(state) ?? new(state, Circling(Motif.Spark, Gold, 1.5f));

    public static IEnumerable<ParticleSetup> Effects() =>
        from state in Enum.GetValues<eAlteredStateType>()
        where state != eAlteredStateType.None
        select new ParticleSetup(ParticleUtils.ToAlteredState(state), () => new ParticleEffectView().With(Of(state).Emitters),
            state is eAlteredStateType.Burn or eAlteredStateType.Cold ? 8 : 4);

    static AlteredStateLook Boosted(eAlteredStateType state, string booster, Colour colour) =>
        new(state, Circling(Motif.Drop, colour, 0.7f)) { Badge = (booster, colour) };
}
