using System.Globalization;
using Gorvash.GameData;
using Gorvash.Lockstep;

namespace Gorvash.Client;

/// <summary>One kind of placeholder in a description: which list of a skill's level it reads, and how it writes the number.</summary>
sealed class LocalizationRule(string listName, Func<SkillLevelDataStaticModel, IEnumerable<float>> list, LocalizationRule.Form form)
{
    internal enum Form
    {
        /// <summary>2.5 reads "2.5".</summary>
        Flat,
        /// <summary>A factor by its distance from 1: both 1.2 and 0.8 read "20%".</summary>
        Distance,
        /// <summary>A share: 0.2 reads "20%".</summary>
        Share,
    }

    public static readonly Dictionary<string, LocalizationRule> ByName = new(
    [
        .. Family("STAT_VALUE", "Stat Effects", level => level.StatEffects.Select(effect => Number(effect.Amount))),
        .. Family("STATUS_EFFECT", "Status Stat Effects", level => level.StatusStatEffects.Select(effect => Number(effect.Amount))),
        .. Family("APPLICATOR_VALUES", "Applicator Values", level => level.ApplicatorValues),
        .. Family("TRIGGER_CONDITION_VALUES", "Trigger Condition Values", level => level.TriggerConditionValues),
        new("STAT_DURATION", new("Stat Effects", level => level.StatEffects.Select(effect => Number(effect.Duration)), Form.Flat)),
        new("ALT_STATE_DURATION", new("Altered States", level => level.AlteredStates.Select(state => Number(state.Duration)), Form.Flat)),
    ]);

    /// <summary>
    /// Returns the value for a placeholder: 0 if there is none, and the nearest one if `level`
    /// or `index` is out of range. Both cases are logged together with `template`.
    /// </summary>
    public float GetReplacementValue(SkillStaticModel skill, int level, int index, string template)
    {
        if (skill.LevelData.Count == 0) return Missing("Level data");

        var values = list(Clamped(skill.LevelData, level)).ToList();
        return values.Count == 0 ? Missing(listName) : Clamped(values, index);

        float Missing(string what)
        {
            Log.Error($"#Error# {what} for {skill.Id} is null or empty");
            return 0;
        }

        T Clamped<T>(IReadOnlyList<T> items, int place)
        {
            if (place < 0 || place >= items.Count) Log.Error($"#SkillLocalization# value {place} is out of bounds in {template}");
            return items[Math.Clamp(place, 0, items.Count - 1)];
        }
    }

    /// <summary>
    /// Formats a value in bold. With `isDelta`, it is the difference of two levels, and not measured by its distance from 1.
    /// </summary>
    public string GetValueFormatted(float value, bool isDelta) => form switch
    {
        Form.Flat => Bold(value, ""),
        Form.Distance when !isDelta => Distance(value),
        _ => Bold(value * 100, "%"),
    };

    /// <summary>Formats a factor as its distance from 1, in bold: 0.8 becomes "20%".</summary>
    public static string Distance(float factor) => Bold(MathF.Abs(factor - 1) * 100, "%");

    static string Bold(float value, string unit) => string.Create(CultureInfo.CurrentCulture, $"<b>{value:0.##}{unit}</b>");

    static float Number(FP value) => value.Raw / 65536f;

    static KeyValuePair<string, LocalizationRule>[] Family(
        string name, string listName, Func<SkillLevelDataStaticModel, IEnumerable<float>> list) =>
    [
        new(name + "_FLAT", new(listName, list, Form.Flat)),
        new(name + "_PERC", new(listName, list, Form.Distance)),
        new(name + "_PERC_DIRECT", new(listName, list, Form.Share)),
    ];
}
