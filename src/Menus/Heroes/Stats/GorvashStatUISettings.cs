using Gorvash.Sim;

namespace Gorvash.Menus;

sealed record StatUISettings(string Icon, Colour Colour);

static class GorvashStatUISettings
{
    static readonly StatUISettings Damage = new("icon_sword", Colour.Rgb(0xFF9A8F));
    static readonly StatUISettings Time = new("icon_clock", Theme.Sky);
    static readonly StatUISettings Plain = new("icon_star", Theme.Cream);

    static readonly Dictionary<EStatType, StatUISettings> Looks = new()
    {
        [EStatType.MaxHealth] = new("icon_heart", Theme.Gain),
        [EStatType.Defense] = new("icon_shield", Theme.Sky),
        [EStatType.MaxSpeed] = new("icon_speed", Theme.Cream),
        [EStatType.SoulBonus] = new("currency_soul", Theme.Souls),
        [EStatType.AutoAttackDamage] = Damage,
        [EStatType.AutoAttackMultiplier] = Damage,
        [EStatType.AutoAttackCooldown] = Time,
        [EStatType.AutoAttackDetectionRange] = new("icon_skill_ring", Theme.Cream),
        [EStatType.AutoAttackLifeSteal] = new("icon_skill_heart", Theme.Gain),
        [EStatType.DefinitiveAttackDamage] = new("icon_bolt", Damage.Colour),
        [EStatType.DefinitiveAttackCooldown] = Time,
        [EStatType.DefinitiveAttackTTL] = Time,
        [EStatType.MaxShieldCount] = new("icon_skill_guard", Theme.Sky),
        [EStatType.ShieldCooldown] = Time,
    };

    /// <summary>Stats that are shown as a word instead of a number. Each word applies from its threshold on, in ascending order.</summary>
    static readonly Dictionary<EStatType, (float From, string Key)[]> Words = new()
    {
        [EStatType.MaxSpeed] = [(0, "UI_STAT_SLOW"), (4, "UI_STAT_NORMAL"), (4.5f, "UI_STAT_FAST")],
        [EStatType.AutoAttackDetectionRange] = [(0, "UI_STAT_SHORT"), (3.5f, "UI_STAT_MEDIUM"), (5.3f, "UI_STAT_LONG")],
    };

    public static StatUISettings GetSettings(EStatType stat) => Looks.GetValueOrDefault(stat, Plain);

    /// <summary>Returns the text key of the word for a stat's value, or "-" for a stat that is shown as a number.</summary>
    public static string GetLiteralValueKey(EStatType stat, float amount) => Words.TryGetValue(stat, out var words)
        ? words.LastOrDefault(word => word.From <= amount, words[0]).Key
        : "-";
}
