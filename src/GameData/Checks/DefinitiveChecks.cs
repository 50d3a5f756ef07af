using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>Checks that an ultimate has what it needs in its record, in its attack and in its hero's stats.</summary>
internal static class DefinitiveChecks
{
    public static void Run(CheckedContent content, TechniqueStaticModel technique, EntityPrototype? attack)
    {
        if (DefinitiveTechniqueDynamicAssetLoader.OfSubtype(technique) is not { } kind)
        {
            Report("technique_subtype", "Use DEFINITIVE_ and the name of a hero in capitals. Its class is in src/Sim/Definitives.");
            return;
        }

        try
        {
            kind.SetData(technique.DictionaryFloats, [.. technique.StatEffects], [.. technique.AlteredStates]);
        }
        catch (ArgumentException error)
        {
            Report("unique_float_keys", error.Message);
        }

        foreach (var (key, value) in technique.DictionaryFloats)
        {
            if (key is "SPEED" or "SPEED_MULTIPLIER" or "DASH_SPEED_MULTIPLIER" or "DURATION" && value <= 0)
                Report("unique_float_values", $"\"{key}\" must be above 0, or the technique never comes to an end.");
        }

        if (kind is DoveduDefinitiveTechniqueData) NeedsComponent(nameof(BallisticAttacksGenerator), "does nothing where it lands");
        if (kind is AuraDefinitiveTechniqueData) NeedsComponent(nameof(CopyMovement), "stays behind when the hero walks on");

        foreach (var hero in content.Model.gorvashCharacters.Values.Where(hero => hero.definitiveTechnique == technique.Id))
            CheckStats(content, hero.Id, kind);

        void NeedsComponent(string component, string otherwise)
        {
            if (attack?.AllComponents(content.Assets).ContainsKey(component) == false)
                Report("attack_prototype", $"Without a {component} the attack {otherwise}.");
        }

        void Report(string key, string message) => content.Report(content.Model.techniques, technique.Id, key, message);
    }

    static void CheckStats(CheckedContent content, string hero, DefinitiveTechniqueData kind)
    {
        var stats = content.Model.stats;
        if (stats.Find(hero) is not { } record) return;

        if (!IsPositive(record.DefinitiveAttackCooldown))
            content.Report(stats, hero, "definitive_attack_cooldown", "A hero with an ultimate needs this stat, above 0 at every level.");
        if (kind is AuraDefinitiveTechniqueData or RidadezDefinitiveTechniqueData && !IsPositive(record.DefinitiveAttackTTL))
            content.Report(stats, hero, "definitive_attack_TTL", "It must be above 0, or what the ultimate starts never ends.");

        static bool IsPositive(float[]? values) => values is [_, ..] && values.Min() > 0;
    }
}
