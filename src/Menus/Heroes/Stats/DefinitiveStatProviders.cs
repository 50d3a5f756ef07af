using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.Look.GorvashNumberUtils;
using static Gorvash.Menus.eTechnique;
using static Gorvash.Sim.EStatType;

namespace Gorvash.Menus;

/// The rows that describe one hero's ultimate. A number that its record lacks is logged and reads as 0.
sealed class DefinitiveStatProviders(GorvashCharacterController hero, Texts texts)
{
    public StatProvider[] Create() => hero.Id switch
    {
        "HERO_DIZ" =>
        [
            Volley(DefinitiveAttackDamage), Boost(BUFF_DAMAGE, AutoAttackDamage), Boost(BUFF_REDUCTION_ATTACK_TIME, AutoAttackCooldown),
            Time(BUFF_DURATION, () => hero.GetStatValueByLevel(DefinitiveAttackTTL, hero.Level)),
        ],
        "HERO_VOZI" => [Damage(), StateTime(CURSE_DURATION, eAlteredStateType.VoziDefi)],
        "HERO_ZUVOD" => [Damage(), Time(DURATION, () => Stat(DefinitiveAttackTTL))],
        "HERO_RIDADEZ" => [Damage(), StateTime(DEBUFF_DURATION, eAlteredStateType.Ridadez)],
        "HERO_ZODO" => [Damage(), Row(RECOIL, () => ToReadableStatFlatRounded(Named("RECOIL")))],
        "HERO_DUZI" => [Volley(DefinitiveAttackDamage), StateTime(DURATION_INMOVILIZATION, eAlteredStateType.DuziDefi)],
        // Its bombs deal the basic attack's damage.
        "HERO_DOVEDU" => [Volley(AutoAttackDamage), Time(PUDDLE_DURATION, () => Named("DURATION"))],
        "HERO_ZOVODO" => [Damage(), Row(LIFE_STEAL, () => ToPercentageValueFormat(Named("VAMPIRISM") * 100))],
        "HERO_VEZEVIR" =>
        [
            Row(BUFF_SPEED, () => ToReadableStatFlatRounded(Number(Effect(MaxSpeed).Amount))),
            Boost(BUFF_REDUCTION_ATTACK_TIME, AutoAttackCooldown), Boost(BUFF_DAMAGE, AutoAttackDamage),
            Time(BUFF_DURATION, () => Number(Effect(AutoAttackDamage).Duration)),
        ],
        _ => Missing<StatProvider[]>($"not implemented stat providers for character {hero.Id}", []),
    };

    StatProvider Row(eTechnique row, Func<string> amount) =>
        new(texts.In("STATS").Get($"TECHNIQUE_{row}_NAME"), TechniqueStatUISettings.GetSettings(row), amount);

    StatProvider Damage() => Row(DAMAGE, () => ToReadableStatFlatRounded(Stat(DefinitiveAttackDamage)));

    StatProvider Volley(EStatType damage) =>
        Row(DAMAGE, () => $"{Named("NUMBER_PROJECTILES")} <color=#FFFFFF>×</color> {ToReadableStatFlatRounded(Stat(damage))}");

    StatProvider Boost(eTechnique row, EStatType stat) => Row(row, () => ToReadableStatPerc(Number(Effect(stat).Amount)));

    /// With tenths: these times are a second or two.
    StatProvider Time(eTechnique row, Func<float> seconds) => Row(row, () => $"{seconds():0.#}{texts.Get("CM_SECOND_SHORT")}");

    StatProvider StateTime(eTechnique row, eAlteredStateType type) => Time(row, () =>
        hero.DefinitiveTecnique?.AlteredStates.FirstOrDefault(state => state.Type == type) is { Type: not eAlteredStateType.None } found
            ? Number(found.Duration)
            : Missing($"character {hero.Id} not contains altered state -> {type}", 0f));

    float Stat(EStatType stat) => hero.GetStatValueWithModifiersByLevel(stat, hero.Level);

    float Named(string key) => hero.DefinitiveTecnique?.DictionaryFloats.TryGetValue(key, out var value) == true
        ? Number(value)
        : Missing($"{key} not found in dictionary floats", 0f);

    StatEffect Effect(EStatType stat) => hero.DefinitiveTecnique?.StatEffects is [_, ..] effects
        ? effects.FirstOrDefault(effect => effect.StatType == stat)
        : Missing($"character {hero.Id} not contains stat effects", default(StatEffect));

    static float Number(FP value) => value.Raw / 65536f;

    static T Missing<T>(string complaint, T standIn)
    {
        Log.Error($"#STATS# {complaint}");
        return standIn;
    }
}
