using Gorvash.Client;
using Gorvash.Lockstep;
using Gorvash.Sim;
using static Gorvash.Look.eTechnique;
using static Gorvash.Look.GorvashNumberUtils;
using static Gorvash.Sim.EStatType;

namespace Gorvash.Menus;

/// <summary>Creates the rows that describe a hero's ultimate, as listed by its toy. A missing value is logged, and shown as 0.</summary>
sealed class DefinitiveStatProviders(GorvashCharacterController hero, Texts texts)
{
    readonly HeroToy _toy = HeroToy.Of(hero.Id);

    public StatProvider[] CreateDefinitiveStatProviders() => _toy.UltimateRows is []
        ? Missing<StatProvider[]>($"not implemented stat providers for character {hero.Id}", [])
        : [.. _toy.UltimateRows.Select(Row)];

    StatProvider Row(eTechnique row) =>
        new(texts.In("STATS").Get($"TECHNIQUE_{row}_NAME"), TechniqueStatUISettings.GetSettings(row), () => AmountOf(row));

    string AmountOf(eTechnique row) => row switch
    {
        DAMAGE => Damage(),
        BUFF_DAMAGE => ToReadableStatPerc(Number(Effect(AutoAttackDamage).Amount)),
        BUFF_REDUCTION_ATTACK_TIME => ToReadableStatPerc(Number(Effect(AutoAttackCooldown).Amount)),
        BUFF_SPEED => ToReadableStatFlatRounded(Number(Effect(MaxSpeed).Amount)),
        BUFF_DURATION => Time(Number(Effect(AutoAttackDamage).Duration)),
        RECOIL => ToReadableStatFlatRounded(GetValueFromDictionaryFloats("RECOIL")),
        LIFE_STEAL => ToPercentageValueFormat(GetValueFromDictionaryFloats("VAMPIRISM") * 100),
        PUDDLE_DURATION => Time(GetValueFromDictionaryFloats("DURATION")),
        DURATION => Time(Stat(DefinitiveAttackTTL)),
        CURSE_DURATION or DEBUFF_DURATION or DURATION_INMOVILIZATION => Time(GetAlteredStateAmount()),
        _ => Missing($"no amount for the row {row}", "0"),
    };

    /// <summary>Returns the damage as text. If the ultimate fires several shots, that is their number and the damage of each.</summary>
    string Damage()
    {
        var damage = ToReadableStatFlatRounded(Stat(_toy.UltimateDamage));
        var shots = hero.DefinitiveTecnique?.DictionaryFloats.GetValueOrDefault("NUMBER_PROJECTILES") ?? default;
        return shots > 0 ? $"{Number(shots)} <color=#FFFFFF>X</color> {damage}" : damage;
    }

    /// <summary>Returns a time as text, with tenths of a second, because these times are only a second or two.</summary>
    string Time(float seconds) => $"{seconds:0.#}{texts.Get("CM_SECOND_SHORT")}";

    /// <summary>Returns the duration in seconds of the altered state that only this hero causes.</summary>
    float GetAlteredStateAmount() =>
        hero.DefinitiveTecnique?.AlteredStates.FirstOrDefault(state => Array.Exists(_toy.States, own => own.State == state.Type))
            is { Type: not eAlteredStateType.None } found
            ? Number(found.Duration)
            : Missing($"character {hero.Id} has no altered state of its own", 0f);

    float Stat(EStatType stat) => hero.GetStatValueWithModifiersByLevel(stat, hero.Level);

    float GetValueFromDictionaryFloats(string key) => hero.DefinitiveTecnique?.DictionaryFloats.TryGetValue(key, out var value) == true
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
