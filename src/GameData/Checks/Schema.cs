using Gorvash.Sim;

namespace Gorvash.GameData;

/// <summary>The rules of each kind of record. When you give a key a meaning, add its rule here.</summary>
internal static class Schema
{
    const string Heroes = "gorvashCharacters";

    static readonly KindRules None = new();

    static readonly Dictionary<string, KindRules> ByKind = new()
    {
        [Heroes] = new()
        {
            ShortIds = true,
            Required = ["basic_technique", "default_skin", "skins", "token_entity_id", "skill_tree_id"],
            References = new()
            {
                ["skill_tree_id"] = "skillTrees", ["skins"] = "skins", ["default_skin"] = "skins", ["token_entity_id"] = "tokenEntities",
                ["pasive_skill"] = "skills", ["basic_technique"] = "techniques", ["definitive_technique"] = "techniques",
                ["shop_generator_id"] = "shopListGenerators", ["resource"] = "resources",
            },
            Names = new() { ["secondary_stats_keys"] = typeof(SecondaryStat) },
            Lists = [new("secondary_stats_keys", "secondary_stats_values")],
        },
        ["skins"] = new()
        {
            ShortIds = true, Required = ["character_id"], References = new() { ["character_id"] = Heroes, ["resource"] = "resources" },
        },
        ["tokenEntities"] = new()
        {
            Required = ["level_up_tokens"],
            References = new() { ["level_up_resources"] = "resources", ["leftover_tokens_resource"] = "resources" },
            Lists = [new("level_up_resources", "level_up_resources_amounts")],
        },
        ["skillTrees"] = new() { References = new() { ["skill_nodes"] = "skillNodes", ["owner_id"] = Heroes } },
        ["skillNodes"] = new()
        {
            Required = ["skill_id"],
            NotNegative = ["price"],
            References = new() { ["parent_node"] = "skillNodes", ["skill_id"] = "skills" },
        },
        ["heroRoads"] = new()
        {
            Ids = [GameHeroRoadStaticModel.DefaultId],
            References = new() { ["characters"] = Heroes, ["resources"] = "resources" },
        },
        ["gorvashCharactersSettings"] = new() { Ids = [StaticViews.DefaultSettings] },
        ["stats"] = new() { Ids = [CharacterConstants.CHARACTER_COMMON_DATA, EnemyCommonData.ENEMY_COMMON_DATA_ID] },

        ["techniques"] = new()
        {
            ShortIds = true,
            Required = ["technique_type", "technique_subtype"],
            Names = new(StatNames("stat_effect_", "stat_effect_stat_type")) { ["altered_state_type"] = typeof(eAlteredStateType) },
            Lists =
            [
                new("unique_float_keys", "unique_float_values"),
                Effects("stat_effect_", "stat_effect_stat_type"),
                new("altered_state_type", "altered_state_duration") { Repeats = true },
            ],
        },
        ["alteredStates"] = new()
        {
            ShortIds = true,
            Required = ["type"],
            Names = new([.. StatNames("stat_", "stat_type"), .. StatusNames("status_", "status_type")])
            {
                ["type"] = typeof(eAlteredStateType),
            },
            Lists = [Effects("stat_", "stat_type"), Effects("status_", "status_type")],
        },
        ["skills"] = new()
        {
            ShortIds = true,
            Required = ["level_data_ids", "conditional", "applicator"],
            References = new() { ["level_data_ids"] = "skillsLevelData" },
            Names = new() { ["triggers"] = typeof(eSkillTrigger) },
        },
        ["skillsLevelData"] = new()
        {
            Names = new([.. StatNames("stat_effect_", "stat_effect_stat_type"),
                .. StatusNames("status_effect_", "status_effect_status_stat_type")])
            {
                ["altered_states_type"] = typeof(eAlteredStateType), ["apply_attack_types"] = typeof(eAttackType),
            },
            Lists =
            [
                Effects("stat_effect_", "stat_effect_stat_type"),
                Effects("status_effect_", "status_effect_status_stat_type"),
                new("altered_states_type", "altered_states_duration") { Repeats = true },
            ],
        },
        ["boosters"] = new()
        {
            ShortIds = true,
            Required = ["altered_state_to_apply"],
            Names = new() { ["altered_state_to_apply"] = typeof(eAlteredStateType) },
        },
        ["enemies"] = new()
        {
            ShortIds = true, Required = ["icon"], References = new() { ["id"] = "stats", ["skill_ids"] = "skills" },
        },
        ["waves"] = new()
        {
            Ids = [EnemySpawnSystem.TutorialWaves],
            ShortIds = true,
            Required = ["end_wave_times"],
            References = new() { ["enemies_allowed"] = "enemies" },
            Lists = [new("end_wave_times", "enemies_allowed", "enemies_probabilities", "max_enemy_count", "spawn_ratio")
                { Repeats = true }],
        },
        ["relics"] = new()
        {
            Ids = [.. Shop.TutorialOffer.Select(id => id.ToString())],
            ShortIds = true,
            Required = ["skills", "cost_by_level", "rarity"],
            References = new()
            {
                ["skill"] = "skills", ["skills"] = "skills", ["needed_relics"] = "relics", ["banned_relics"] = "relics",
                ["any_needed_relics"] = "relics", ["min_elo_range_needed"] = "eloRanges", ["unlock_by_heroes"] = Heroes,
            },
            Names = new() { ["rarity"] = typeof(eRelicRarity) },
            NotNegative = ["cost_by_level"],
        },
        ["relicConstants"] = new() { Ids = [RelicConstantsData.PATH] },
        ["shopListGenerators"] = new() { ShortIds = true, References = new() { ["banned_relics"] = "relics" } },
        ["shopSettings"] = new() { ShortIds = true, Required = ["refresh_costs"], NotNegative = ["refresh_costs"] },
        ["schedule"] = new() { ShortIds = true, Required = ["signal"] },
        ["scheduleIds"] = new()
        {
            Ids = [ScheduleIdsData.PATH], ShortIds = true, References = new() { ["schedule_ids"] = "schedule" },
        },
        ["bots"] = new()
        {
            References = new()
            {
                ["characters_allowed"] = Heroes, ["relics_prioritized"] = "relics", ["relics_banned"] = "relics",
                ["relics_prioritized_per_character"] = "relics", ["relics_banned_per_character"] = "relics",
            },
            Required = ["add_mode", "name_generator", "characters_allowed"],
            Names = new()
            {
                ["add_mode"] = typeof(eAddBotModeType), ["movement_type"] = typeof(eMovementBotType),
                ["target_movement_type"] = typeof(eTargetMovementType), ["definitive_type"] = typeof(eDefinitiveBotType),
                ["relic_type"] = typeof(eRelicBotType), ["level_type"] = typeof(eLevelBotType),
                ["skill_tree_level_type"] = typeof(eSkillTreeLevelBotType),
            },
        },

        ["config"] = new() { Ids = [ConfigurationStaticModel.Id] },
        ["matchConfig"] = new() { Ids = [GameMatchConfigStaticModel.DefaultId] },
        ["matchmaking"] = new() { Ids = [GameMatchmakingStaticModel.DefaultId] },
        ["eloRanges"] = new()
        {
            Required = ["visual_id", "bot_generator_id", "available_stages"],
            References = new() { ["bot_generator_id"] = "bots", ["matchmaking_settings_id"] = "matchmaking" },
        },
        ["eloRewards"] = Prizes("reward_types"),
        ["codexRewards"] = Prizes("rewards"),
        ["friendshipRewards"] = Prizes("rewards"),
        ["seasonPassRewards"] = Prizes("rewards"),
        ["seasonPass"] = new()
        {
            Required = ["rewards", "skip_resource"],
            NotNegative = ["skip_cost", "premium_cost", "repeat_days", "new_quests_frequency"],
            References = new()
            {
                ["rewards"] = "seasonPassRewards",
                ["skip_resource"] = "resources",
                ["daily_quests_group_id"] = "questGroups",
                ["easy_daily_quests_group_id"] = "questGroups",
                ["quests_group_id"] = "questGroups",
                ["premium_quests_group_id"] = "questGroups",
                ["special_quests_group_id"] = "questGroups",
            },
        },
        ["onboardingMatches"] = new() { References = new() { ["rewards"] = "onboardingMatchesRewards", ["wave"] = "waves" } },
        ["resources"] = new()
        {
            Ids = [.. Enum.GetValues<eResource>().Select(resource => resource.ToStaticId())],
            NotNegative = ["initial", "premium_conversion_range", "premium_conversion_value"],
            Lists = [new("premium_conversion_range", "premium_conversion_value")],
        },
        ["offers"] = new()
        {
            Required = ["visual_type"],
            NotNegative = ["amounts", "full_price"],
            References = new() { ["resources"] = "resources" },
            Lists = [new("resources", "amounts")],
        },
        ["inApps"] = new()
        {
            Required = ["resource1", "amount1"], NotNegative = ["amount1"], References = new() { ["resource1"] = "resources" },
        },
        ["inGames"] = new()
        {
            Required = ["resource", "amount", "result_resource", "amount_result"],
            NotNegative = ["amount", "amount_result"],
            References = new() { ["resource"] = "resources", ["result_resource"] = "resources" },
        },
        ["quests"] = new()
        {
            Required = ["reward_resource", "goal_check"],
            NotNegative = ["reward_amount"],
            References = new() { ["reward_resource"] = "resources" },
            Lists = [new("reward_resource", "reward_amount"), new("goal_check", "goal_context", "goal_parameter", "goal_value")],
        },
        ["questGroups"] = new() { References = new() { ["quests"] = "quests" } },
    };

    public static KindRules Of(string kind) => ByKind.GetValueOrDefault(kind, None);

    static KindRules Prizes(string kinds) => new() { Required = [kinds], Lists = [new(kinds, "reward_ids", "reward_amounts")] };

    static ListGroup Effects(string prefix, string stat) =>
        new(prefix + "application", stat, prefix + "operation", prefix + "amount")
        {
            Repeats = true,
            Optional = [prefix + "duration", prefix + "cadence", prefix + "is_stackable", prefix + "max_stacks"],
        };

    static Dictionary<string, Type> StatNames(string prefix, string stat) => new()
    {
        [prefix + "application"] = typeof(EStatModifierApplication), [prefix + "operation"] = typeof(EOperation),
        [stat] = typeof(EStatType),
    };

    static Dictionary<string, Type> StatusNames(string prefix, string stat) => new()
    {
        [prefix + "application"] = typeof(EStatusStatModifierApplication), [prefix + "operation"] = typeof(EOperation),
        [stat] = typeof(EStatusStatType),
    };
}

/// <summary>What the keys of one kind's records must hold, beyond values of the right type.</summary>
internal sealed class KindRules
{
    /// <summary>Ids that the code names, so there must be records with them.</summary>
    public string[] Ids { get; init; } = [];

    /// <summary>True if the ids are used in a match, where a text has room for 25 bytes.</summary>
    public bool ShortIds { get; init; }

    public string[] Required { get; init; } = [];

    /// <summary>Keys whose numbers must not be negative, such as prices and what they buy.</summary>
    public string[] NotNegative { get; init; } = [];

    /// <summary>Keys whose texts are ids of another kind.</summary>
    public Dictionary<string, string> References { get; init; } = [];

    /// <summary>Keys whose texts are the names of an enumeration's members.</summary>
    public Dictionary<string, Type> Names { get; init; } = [];

    public ListGroup[] Lists { get; init; } = [];
}

/// <summary>Lists that are read side by side. The length of `Lead` is the number of entries.</summary>
internal sealed record ListGroup(string Lead, params string[] Companions)
{
    /// <summary>True if a companion may be shorter than the lead. Its last entry then repeats.</summary>
    public bool Repeats { get; init; }

    /// <summary>Companions that may be left out.</summary>
    public string[] Optional { get; init; } = [];
}
