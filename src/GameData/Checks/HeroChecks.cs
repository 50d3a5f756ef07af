using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>Checks that the records and the two prototypes of each hero all exist and agree with each other.</summary>
internal static class HeroChecks
{
    const string Limits = CharacterConstants.CHARACTER_COMMON_DATA;

    /// <summary>If one of these stats is 0, a hero is dead, stuck, harmless, invulnerable or the target of every enemy.</summary>
    static readonly string[] NeededStats =
    [
        "max_health", "received_damage_multiplier", "max_speed", "brake", "rotation_speed", "auto_attack_damage", "auto_attack_cooldown",
        "auto_attack_damage_modifier_by_distance", "auto_attack_detection_range", "auto_attack_bullet_size",
        "enemy_distance_multiplier",
    ];

    /// <summary>Some systems skip a hero that lacks one of these components, and others crash.</summary>
    static readonly string[] NeededComponents =
    [
        nameof(Transform2D), nameof(PhysicsCollider2D), nameof(PhysicsBody2D), nameof(Movement), nameof(InputModifier),
        nameof(CharacterRotationMovementData), nameof(BotBehaviour), nameof(Stats), nameof(StatusStats), nameof(Health), nameof(Statistics),
        nameof(Detection), nameof(AIDetection), nameof(AutoAttack), nameof(CharacterTechniques), nameof(CharacterCurrencies),
        nameof(Inventory),
    ];

    public static void Run(CheckedContent content)
    {
        var model = content.Model;
        CheckLimits(content, Limits);
        CheckLimits(content, EnemyCommonData.ENEMY_COMMON_DATA_ID);

        foreach (var hero in model.gorvashCharacters.Values)
        {
            CheckStats(content, hero);
            CheckSkins(content, hero);
            CheckPrototype(content, hero);
        }
    }

    static void CheckLimits(CheckedContent content, string id)
    {
        var stats = content.Model.stats;
        foreach (var (key, limit) in ListsOf(stats.Find(id)))
        {
            if (limit is []) content.Report(stats, id, key, "The limit is missing, so this stat would stay 0.");
            else if (limit is not [var min, var max] || min > max) content.Report(stats, id, key, "A limit is [least, most].");
        }
    }

    static void CheckStats(CheckedContent content, GameGorvashCharacterStaticModel hero)
    {
        var stats = content.Model.stats;
        if (!stats.ContainsKey(hero.Id)) content.Report(stats, hero.Id, "", "The record is missing. Every hero needs its stats.");

        var limits = ListsOf(stats.Find(Limits));
        var levels = content.Model.tokenEntities.Find(hero.tokenEntityId)?.MaxLevel;
        foreach (var (key, values) in ListsOf(stats.Find(hero.Id)))
        {
            if (NeededStats.Contains(key) && (values is [] || values.Min() <= 0))
                content.Report(stats, hero.Id, key, "A hero needs this stat, above 0 at every level.");
            else if (limits.GetValueOrDefault(key) is [var min, var max] && values.Any(value => value < min || value > max))
                content.Report(stats, hero.Id, key, $"It goes beyond what {Limits} allows, and would be cut to that.");

            if (values.Length > 1 && levels is not null && values.Length != levels)
                content.Report(stats, hero.Id, key, $"It has {values.Length} entries. Give one, or one for each of the {levels} levels.");
        }
    }

    static void CheckSkins(CheckedContent content, GameGorvashCharacterStaticModel hero)
    {
        var model = content.Model;
        if (hero is { skins: { } skins, defaultSkin: { } worn } && !skins.Contains(worn))
            content.Report(model.gorvashCharacters, hero.Id, "default_skin", "It is not among the hero's \"skins\".");

        foreach (var skin in (hero.skins ?? []).Select(model.skins.Find))
        {
            if (skin is not null && skin.CharacterId != hero.Id)
                content.Report(model.gorvashCharacters, hero.Id, "skins", $"{skin.Id} belongs to {skin.CharacterId}.");
        }

        foreach (var skin in model.skins.Values.Where(skin => skin.CharacterId == hero.Id))
        {
            if (hero.skins?.Contains(skin.Id) == false)
                content.Report(model.skins, skin.Id, "character_id", $"It can't be worn until it is among {hero.Id}'s \"skins\".");
            if (skin is { Cost: > 0, Resource: null }) content.Report(model.skins, skin.Id, "cost", "Name its \"resource\" too.");
        }
    }

    static void CheckPrototype(CheckedContent content, GameGorvashCharacterStaticModel hero)
    {
        var path = string.Format(CharacterData.PROTOTYPE_PATH_FORMAT, hero.Id);
        if (content.Assets.Find<EntityPrototype>(path) is not { } prototype)
        {
            content.ReportMissingPrototype(content.Model.gorvashCharacters, hero.Id, path);
            return;
        }

        var components = prototype.AllComponents(content.Assets);
        foreach (var name in NeededComponents.Where(name => !components.ContainsKey(name)))
            content.Report(prototype, name, "Every hero needs this component.");

        foreach (var (stat, maximum) in new[] { (EStatusStatType.Health, EStatType.MaxHealth),
            (EStatusStatType.ShieldCount, EStatType.MaxShieldCount) })
        {
            var key = $"{nameof(StatusStats)}.{nameof(StatusStats.DataDictionary)}.{stat}.{nameof(StatusStatData.MaxValue)}";
            if (Text(components, key) != maximum.ToString()) content.Report(prototype, key, $"It must be \"{maximum}\".");
        }

        CheckTechnique(nameof(CharacterTechniques.BasicTechniqueData), nameof(AutoTechnique), hero.basicTechnique);
        CheckTechnique(nameof(CharacterTechniques.DefinitiveTechniqueData), nameof(DefinitiveTechnique), hero.definitiveTechnique);

        // The screens show the technique that the record names, and a match uses the one that the prototype names.
        void CheckTechnique(string field, string component, string? named)
        {
            var key = $"{nameof(CharacterTechniques)}.{field}";
            var technique = content.Assets.Find<EntityPrototype>(Text(components, key))?.AllComponents(content.Assets);
            if (technique?.ContainsKey(component) != true)
                content.Report(prototype, key, $"It must name a prototype that has the component {component}.");
            else if (Text(technique, $"{component}.{nameof(AutoTechnique.TechniqueDataId)}") is var used && used != (named ?? ""))
                content.Report(prototype, key, $"It leads to the technique \"{used}\", but the hero's record names \"{named}\".");
        }
    }

    static string Text(JObject components, string path) => components.SelectToken(path)?.ToString() ?? "";

    /// <summary>Returns the values of every stat by its key, including the stats that the record leaves out.</summary>
    static Dictionary<string, float[]> ListsOf(GameStatsStaticModel? record) => record is null
        ? []
        : JObject.FromObject(record).Properties().Where(key => key.Name != "id")
            .ToDictionary(key => key.Name, key => key.Value.ToObject<float[]>() ?? []);
}
