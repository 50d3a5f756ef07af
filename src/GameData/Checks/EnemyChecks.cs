using Gorvash.Lockstep;
using Gorvash.Sim;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>Checks that the records, prototypes and maps of enemies, waves and boosters agree with each other.</summary>
internal static class EnemyChecks
{
    /// <summary>Some systems skip an enemy that lacks one of these components, and others fail.</summary>
    static readonly string[] NeededComponents =
    [
        nameof(Transform2D), nameof(PhysicsCollider2D), nameof(PhysicsBody2D), nameof(Movement), nameof(Attack), nameof(Stats),
        nameof(StatusStats), nameof(Health),
    ];

    /// <summary>If one of these stats is 0, an enemy is dead, invulnerable or harmless.</summary>
    static readonly EStatType[] NeededStats =
        [EStatType.MaxHealth, EStatType.ReceivedDamageMultiplier, EStatType.AutoAttackDamageModifierByDistance];

    public static void Run(CheckedContent content)
    {
        var model = content.Model;
        foreach (var enemy in model.enemies.Values) CheckEnemy(content, enemy);
        foreach (var waves in model.waves.Values) CheckWaves(content, new WaveStaticModel(waves));
        foreach (var booster in model.boosters.Values) CheckBooster(content, booster);
        foreach (var map in content.Assets.All.OfType<Map>()) CheckMap(content, map);
    }

    static void CheckEnemy(CheckedContent content, GameEnemyStaticModel enemy)
    {
        var model = content.Model;
        if (enemy.enemyName != enemy.id) content.Report(model.enemies, enemy.id, "enemy_name", "Waves use it as the id, so make it that.");
        if (model.stats.Find(enemy.id) is { } stats)
        {
            foreach (var stat in NeededStats.Where(stat => new StatsStaticModel(stats).GetStatValue(stat) <= 0))
                content.Report(model.stats, enemy.id, "", $"An enemy needs {stat}, above 0.");
        }

        if (PrototypeOf(content, model.enemies, enemy.id, Enemy.PrototypeFolder, nameof(Enemy)) is not { } prototype) return;

        var components = prototype.AllComponents(content.Assets);
        foreach (var name in NeededComponents.Where(name => !components.ContainsKey(name)))
            content.Report(prototype, name, "Every enemy needs this component.");
        if (components.SelectToken("Enemy.AI") is null) content.Report(prototype, "Enemy.AI", "Without one it never moves.");
        if ((decimal?)components.SelectToken("PhysicsBody2D.Drag") is not > 0)
            content.Report(prototype, "PhysicsBody2D.Drag", "Without drag an enemy that was pushed slides on during a pause.");
        if (content.Assets.Find<AttackData>((string?)components.SelectToken("Attack.AttackData") ?? "")
            is not AuraAttackData { HitEnemies: false, DestroyOnHitStatic: false, DestroyOnHitDynamic: false })
            content.Report(prototype, "Attack.AttackData", "An enemy is its own attack: use an aura that never ends and spares enemies.");
    }

    static void CheckWaves(CheckedContent content, WaveStaticModel waves)
    {
        if (waves.EloMin > waves.EloMax) Report("elo_max", "It is below \"elo_min\".");
        if (!waves.EndWaveTimes.SequenceEqual(waves.EndWaveTimes.Distinct().Order()))
            Report("end_wave_times", "They count the seconds fought, so they must rise.");

        for (var wave = 0; wave < waves.WaveCount; wave++)
        {
            var chances = waves.GetEnemyProbabilities(wave);
            if (chances.Length != waves.GetEnemiesAllowed(wave).Length || Math.Abs(chances.Sum() - 1) > 0.005)
                Report("enemies_probabilities", $"Wave {wave + 1} needs one chance for each of its enemies, adding up to 1.");
        }

        void Report(string key, string message) => content.Report(content.Model.waves, waves.Id, key, message);
    }

    static void CheckBooster(CheckedContent content, GameBoosterStaticModel booster)
    {
        var table = content.Model.boosters;
        PrototypeOf(content, table, booster.id, BoosterSpawner.PrototypeFolder, nameof(Booster));
        if (booster.duration <= 0) content.Report(table, booster.id, "duration", "It must be above 0, or the booster gives nothing.");
        if (booster.lifeTime <= 0) content.Report(table, booster.id, "life_time", "It must be above 0, or nobody can take the booster.");
    }

    static void CheckMap(CheckedContent content, Map map)
    {
        JObject[] entities = [.. map.Entities.Select(entity => entity.AllComponents(content.Assets))];
        foreach (var (index, entity) in entities.Index())
        {
            foreach (var name in entity.SelectTokens("BoosterSpawnersManager.PossibleBoosters[*]").Select(name => name.ToString()))
            {
                if (!content.Model.boosters.ContainsKey(name))
                    Report("PossibleBoosters", $"There is no booster \"{name}\".{Spelling.Hint(name, content.Model.boosters.Keys)}");
            }
            foreach (var own in new[] { nameof(EnemyWave), nameof(BoosterSpawner) }.Where(entity.ContainsKey))
            {
                if ((int?)entity[own]!["Self"] != index + 1) Report($"{own}.Self", $"It must be the entity's own number, {index + 1}.");
            }

            Refers("BoosterSpawnersManager.BoosterSpawnersForXPlayers[*].BoosterSpawners[*]", nameof(BoosterSpawner));
            Refers("EnemySpawnZone.SpawnPoints[*]", nameof(SpawnPoint));
            Refers("EnemyWave.CharacterSpawnPointAssociated", nameof(CharacterSpawnPoint));
            if (entity.ContainsKey(nameof(EnemyWave)) && !entity.SelectTokens("EnemySpawnZone.SpawnPoints[*]").Any())
                Report("EnemySpawnZone.SpawnPoints", "A zone needs points for its enemies to appear at.");

            void Refers(string path, string component)
            {
                foreach (var number in entity.SelectTokens(path).Where(number => number.Type == JTokenType.Integer))
                {
                    if (entities.ElementAtOrDefault((int)number - 1)?.ContainsKey(component) != true)
                        Report(number.Path, $"Entity {number} is no {component}.");
                }
            }

            void Report(string key, string message) => content.Report(map, $"Entities[{index}].{key}", message);
        }
    }

    /// <summary>Returns the prototype that belongs to a record's id, and checks that it refers to that record.</summary>
    static EntityPrototype? PrototypeOf(CheckedContent content, IRecordTable table, string id, string folder, string component)
    {
        var path = $"{folder}{id}|EntityPrototype";
        var prototype = content.Assets.Find<EntityPrototype>(path);
        if (prototype is null) content.ReportMissingPrototype(table, id, path);
        else if ((string?)prototype.AllComponents(content.Assets).SelectToken($"{component}.DataId") != id)
            content.Report(prototype, $"{component}.DataId", $"It must be \"{id}\".");
        return prototype;
    }
}
