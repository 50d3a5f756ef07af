using Newtonsoft.Json.Linq;

namespace Gorvash.GameData.Tests;

/// <summary>Each case spoils one thing in a copy of the game's own content.</summary>
public sealed class DataCheckerTests : IDisposable
{
    const string Diz = "Resources/DB/Characters/Entities/HERO_DIZ_ENTITY|EntityPrototype";

    readonly ContentCopy _content = new("gamedata", SimContent.Folder, "bot-names");

    public void Dispose() => _content.Dispose();

    [Fact]
    public void The_games_own_content_has_no_problems()
    {
        var problems = DataChecker.Check();
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    [Theory]
    [InlineData("[-11.5, -7]", "[-25, -7]", "Nobody can walk to this CharacterSpawnPoint")]
    [InlineData("[-6, 12]", "[-1, 12]", "behind the door that it opens")]
    [InlineData("Name\": \"gate_west_1\", \"region", "Name\": \"gate_west\", \"region", "No collider")]
    [InlineData("\"regionName\": \"east\"", "\"regionName\": \"west\"", "among its gates")]
    [InlineData("\"Pepper\"", "\"Peper\"", "Did you mean \"Pepper\"?")]
    [InlineData("\"DoorCollider\": 31", "\"DoorCollider\": 30", "is no DoorCollider")]
    public void A_mistake_in_a_map_is_found(string sound, string spoilt, string expected)
    {
        _content.Replace("sim/maps/courtyard.json", sound, spoilt);

        Assert.Contains(DataChecker.Check(_content.Root), problem => problem.ToString().Contains(expected));
    }

    [Theory]
    [InlineData("gorvashCharacters", "HERO_DIZ", "token_entity_id", "'TOKEN_DIS'", "Did you mean \"TOKEN_DIZ\"?")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "skins",
        "['SKIN_DIZ_DEFAULT', 'SKIN_DIZ_SUNFLOWER', 'SKIN_DIZ_CARDS', 'SKIN_ZODO_DEFAULT']", "belongs to HERO_ZODO")]
    [InlineData("skins", "SKIN_DIZ_SUNFLOWER", "cost", "60", "Name its \"resource\" too")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "skill_tree_id", null, "missing")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "passive_skill", "''", "Did you mean \"pasive_skill\"?")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "resource_amount", "1.5", "not the kind of value")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "secondary_stats_values", "['a']", "length is 1")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "secondary_stats_keys", "['RAECH', 'TEMPO']", "Did you mean \"REACH\"?")]
    [InlineData("alteredStates", "ALTERED_COLD", "stat_operation", "['multiply']", "Did you mean \"Multiply\"?")]
    [InlineData("alteredStates", "ALTERED_COLD", "stat_amount", null, "length is 0")]
    [InlineData("alteredStates", "ALTERED_COLD", "stat_amount", "[1, 2]", "length is 2")]
    [InlineData("alteredStates", "ALTERED_COLD", "type", "'Frozen'", "ALTERED_FROZEN")]
    [InlineData("alteredStates", "ALTERED_BURN", "status_cadence", "[0]", "never applied")]
    [InlineData("techniques", "AUTO_ZODO", "altered_state_type", "['Freeze']", "Use one of")]
    [InlineData("techniques", "AUTO_ZODO", "altered_state_type", "['DoveduPsv']", "ALTERED_DOVEDUPSV")]
    [InlineData("techniques", "AUTO_ZODO", "technique_subtype", "'Melee'", "MELEE")]
    [InlineData("techniques", "AUTO_ZODO", "attack_prototype", "'ZODO_FIRE'", "no prototype")]
    [InlineData("techniques", "AUTO_DIZ", "projectile_speed", null, "never leaves")]
    [InlineData("techniques", "AUTO_DOVEDU", "attack_prototype", "'DIZ_FEATHER'", "where it lands")]
    [InlineData("techniques", "DEFINITIVE_ZODO", "technique_subtype", "'ZODO'", "name of a hero")]
    [InlineData("techniques", "DEFINITIVE_RIDADEZ", "unique_float_keys", "['RECOIL', 'SIZE', 'SLOW']", "LOWER_SPEED_AMOUNT")]
    [InlineData("techniques", "DEFINITIVE_ZUVOD", "attack_prototype", "'DOVEDU_SOUP'", "stays behind")]
    [InlineData("stats", "HERO_ZUVOD", "definitive_attack_TTL", null, "never ends")]
    [InlineData("stats", "CHARACTER_LIMITS", "anti_heal", null, "stay 0")]
    [InlineData("stats", "CHARACTER_LIMITS", "anti_heal", "[1, 0]", "[least, most]")]
    [InlineData("stats", "HERO_DIZ", "received_damage_multiplier", null, "needs this stat")]
    [InlineData("stats", "HERO_DIZ", "max_speed", "[90]", "beyond")]
    [InlineData("stats", "HERO_DIZ", "max_health", "[100, 200]", "10 levels")]
    [InlineData("stats", "HERO_DIZ", "enemy_distance_multiplier", null, "needs this stat")]
    [InlineData("waves", "WAVE_TUTO", "enemies_probabilities", "[[0.5]]", "adding up to 1")]
    [InlineData("waves", "WAVE_MOSS", "end_wave_times", "[180, 125, 122, 93, 85, 82, 60, 45, 38, 31, 28, 15]", "must rise")]
    [InlineData("boosters", "Teacup", "life_time", null, "nobody can take")]
    [InlineData("eloRanges", "LEAGUE_02", "min_elo", "310", "no gap or overlap")]
    [InlineData("eloRanges", "LEAGUE_02", "elo_3_players", "[5, -5]", "each place")]
    [InlineData("eloRanges", "LEAGUE_02", "available_stages", "['Moonpnod']", "Did you mean \"Maps/Moonpond\"?")]
    [InlineData("bots", "BOTS_SUN", "movement_type", "'CLOSEST_ENEMIES'", "Use one of")]
    [InlineData("bots", "BOTS_SUN", "name_generator", "'nobody'", "no file")]
    [InlineData("bots", "BOTS_SUN", "temper", "'Bots/Tree'", "no AIBlackboardInitializer")]
    [InlineData("bots", "BOTS_SUN", "temper", "'Bots/Tempers/Mastre'", "Did you mean \"Bots/Tempers/Master\"?")]
    [InlineData("inGames", "MONEY_POUCH", "amount", "-20", "negative")]
    [InlineData("inGames", "MONEY_POUCH", "amount", "null", "missing")]
    [InlineData("inGames", "MONEY_POUCH", "result_resource", "null", "missing")]
    [InlineData("resources", "money", "premium_conversion_value", "[5, -45, 200, 720]", "negative")]
    [InlineData("stats", "HERO_DIZ", "max_health", "100", "not the kind of value")]
    [InlineData("skills", "RELIC_SKILL_001", "applicator", "'Thorn'", "Thorns")]
    [InlineData("skills", "RELIC_SKILL_017", "triggers", "['SIGNAL_ATTACK_CREATED']", "needs: Source")]
    [InlineData("skills", "RELIC_SKILL_001", "levels", "4", "must be 3")]
    [InlineData("skillsLevelData", "RELIC_SKILL_029_1", "applicator_values", "[5, 2]", "reads 3 values")]
    [InlineData("skillsLevelData", "RELIC_SKILL_011_1", "status_effect_cadence", "[0]", "never applied")]
    [InlineData("matchConfig", "default", "match_duration", "240", "lasts 180 seconds")]
    [InlineData("codexRewards", "CODEX_KILN", "statistic", "'Kiln_MET'", "Kiln_DISCOVERED")]
    [InlineData("friendshipRewards", "FRIENDS_03", "friends_amount", "1", "above 1")]
    [InlineData("skillNodes", "NODE_DIZ_CROWN", "character_level", "11", "last level is 10")]
    [InlineData("skillNodes", "NODE_DIZ_TEMPO", "character_level", "1", "above its parent's")]
    [InlineData("skillNodes", "NODE_DIZ_MEND", "parent_node", "'NODE_DUZI_EDGE'", "not in TREE_DIZ")]
    [InlineData("skillNodes", "NODE_DIZ_EDGE", "price", "-80", "negative")]
    [InlineData("gorvashCharacters", "HERO_DIZ", "skill_tree_id", "'TREE_ZODO'", "owner_id")]
    [InlineData("gorvashCharacters", "HERO_ZODO", "resource_amount", "0", "needs a price")]
    [InlineData("seasonPassRewards", "PASS_FREE_0", "reward_ids", "['monies']", "can't be given")]
    [InlineData("seasonPass", "SEASON_LANTERNS", "premium_quests_group_id", "'QUESTS_SEASON'", "not SEASON_PREMIUM")]
    [InlineData("quests", "DAILY_PLAY_3", "goal_parameter", "['PLAY_ZODO']", "No match counts")]
    [InlineData("quests", "DAILY_PLAY_3", "goal_parameter", "['DEFEAT_BOSS_ANY']", "No match counts")]
    [InlineData("quests", "DAILY_PLAY_3", "goal_parameter", "['PLAY_AYN']", "Did you mean \"PLAY_ANY\"?")]
    [InlineData("quests", "DAILY_PLAY_3", "goal_check", "['CHECK_STATISTICS']", "Only CHECK_STATISTIC")]
    [InlineData("schedule", "LAST_BOOSTERS", "signal", "'BOSTERS_SPAWN_2'", "Nothing waits for")]
    [InlineData("offers", "NEW_FACE", "discount", "100", "0 to 99")]
    [InlineData("offers", "GIFT_COINS", "every_days", "8", "without a gift")]
    [InlineData("inApps", "GEMS_FEW", "every_days", "0", "1 or more")]
    [InlineData("inGames", "MONEY_POUCH", "type", "'MONY'", "\"MONEY\"")]
    [InlineData("relics", "RELIC_001", "cost_by_level", "[30]", "each of the 3 levels")]
    [InlineData("relics", "RELIC_008", "needed_relics", "['RELIC_032']", "never offered")]
    [InlineData("relicConstants", "RELIC_CONSTANTS", "probability_phase2", "[0.5, 0.2, 0, 0, 0]", "add up to 1")]
    [InlineData("shopListGenerators", "SHOP_MELEE", "relics_to_create", "4", "1 to 3")]
    [InlineData("shopSettings", "SHOP_DEFAULT", "shop_duration", "0", "above 0")]
    [InlineData("scheduleIds", "THIRTEEN_ÄÄÄÄÄÄÄÄÄ", "id", null, "25 bytes")]
    [InlineData("scheduleIds", "AUTO_DIZ", "id", null, "has this id too")]
    public void A_mistake_in_a_record_is_named_by_file_record_and_key(string kind, string id, string key, string? value, string message)
    {
        var gameData = new GameDataFolder(_content.Root);
        var home = gameData.Files.SelectMany(gameData.Read).FirstOrDefault(table => table.Kind == kind && table.Records.ContainsKey(id));
        var file = home?.File ?? GameDataFolder.FileOf(kind);
        Edit(file, root => Set((file == GameDataFolder.FileOf(kind) ? root : root[kind]!)[id] ??= new JObject(), key, value));

        var problem = Assert.Single(DataChecker.Check(_content.Root));
        Assert.Equal((file, id, key), (problem.File, problem.Record, problem.Key));
        Assert.Contains(message, problem.Message);
    }

    [Fact]
    public void A_skill_tree_with_more_branches_than_the_screen_has_columns_is_reported()
    {
        _content.Replace("gamedata/heroes/diz.json", "\"parent_node\": \"NODE_DIZ_COMET\"", "\"parent_node\": \"NODE_DIZ_EDGE\"");

        var problem = Assert.Single(DataChecker.Check(_content.Root));
        Assert.Equal(("TREE_DIZ", "skill_nodes"), (problem.Record, problem.Key));
    }

    [Fact]
    public void Only_the_trophy_road_can_announce_a_feature()
    {
        foreach (var (kind, typesKey) in new[] { ("eloRewards", "reward_types"), ("friendshipRewards", "rewards") })
            Edit(GameDataFolder.FileOf(kind), records =>
            {
                var first = records.Children<JProperty>().First().Value;
                Set(first, typesKey, "['feature']");
                Set(first, "reward_ids", "['codex']");
            });

        Assert.Equal(GameDataFolder.FileOf("friendshipRewards"), Assert.Single(DataChecker.Check(_content.Root)).File);
    }

    [Theory]
    [InlineData("Heroes/Hero", "InputModifier", null, "InputModifier", "needs this component")]
    [InlineData("Heroes/Hero", "StatusStats", "{}", "StatusStats.DataDictionary.Health.MaxValue", "MaxHealth")]
    [InlineData(Diz, "Movement", "{ Acceleratoin: 3 }", "Movement", "no field Acceleratoin")]
    [InlineData(Diz, "Inventory", "{ InventoryData: 'Heroes/Inventroy' }", "Inventory.InventoryData", "Heroes/Inventory")]
    [InlineData(Diz, "Inventory", "{ InventoryData: 'Heroes/Hero' }", "Inventory.InventoryData", "must name a InventoryData")]
    [InlineData("Heroes/AUTO_DIZ", "AutoTechnique", "{ TechniqueDataId: 'AUTO_ZODO' }",
        "CharacterTechniques.BasicTechniqueData", "AUTO_ZODO")]
    public void A_mistake_in_a_prototype_is_named_too(string path, string component, string? value, string key, string message)
    {
        Edit(path == "Heroes/Hero" ? "sim/heroes.json" : "sim/heroes/diz.json",
            assets => Set(assets.Single(asset => (string?)asset["Path"] == path)["Components"]!, component, value));

        var problem = DataChecker.Check(_content.Root)[0];
        Assert.Equal(("sim/heroes/diz.json", Diz, key), (problem.File, problem.Record, problem.Key));
        Assert.Contains(message, problem.Message);
    }

    [Theory]
    [InlineData("gamedata/technique.json", "{}", "Did you mean \"techniques\"?")]
    [InlineData("gamedata/skins.json", "{ \"a\": {", "line 1")]
    [InlineData("gamedata/heroes/mole.json", "{ \"skins\": { \"SKIN_DIZ_CARDS\": {} } }", "gamedata/heroes/diz.json has this record")]
    [InlineData("gamedata/enemies/mole.json", "{ \"stat\": {} }", "Did you mean \"stats\"?")]
    [InlineData("gamedata/enemies/mole.json", "{ \"stats\": [] }", "by their ids")]
    [InlineData("gamedata/order.txt", "heroes: diz dizi", "Nothing is called so")]
    [InlineData("sim/more.json", "[{ '$type': 'Map', Path: 'm', NavMesh: { Regions: [{ Gates: ['door'] }] } }]", "no static collider")]
    [InlineData("sim/more.json", "[{ '$type': 'Lantern' }]", "Lantern")]
    [InlineData("sim/more.json", "[{ '$type': 'InventoryData', Path: 'Heroes/Hero' }]", "sim/heroes.json has this path already")]
    [InlineData("sim/more.json", "[{ '$type': 'AuraAttackData', Path: 'a', Trajectory: 'Nowhere' }]", "no asset \"Nowhere\"")]
    [InlineData("sim/more.json", "[{ '$type': 'Map', Path: 'm', Entities: [{ Components: { Shield: { Self: 2 } } }] }]", "no entity 2")]
    public void A_mistake_in_a_file_is_reported_once(string file, string text, string message)
    {
        _content.Write(file, text);

        var problem = Assert.Single(DataChecker.Check(_content.Root));
        Assert.Equal(file, problem.File);
        Assert.Contains(message, problem.Message);
    }

    void Edit(string file, Action<JToken> edit)
    {
        var path = Path.Combine(_content.Root, file);
        var root = File.Exists(path) ? JToken.Parse(File.ReadAllText(path), new JsonLoadSettings()) : new JObject();
        edit(root);
        _content.Write(file, root.ToString());
    }

    static void Set(JToken record, string key, string? value)
    {
        if (value is null) ((JObject)record).Remove(key);
        else record[key] = JToken.Parse(value);
    }
}
