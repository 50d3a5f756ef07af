using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// <summary>
/// Typed views of the records. They are created on request, so they always show the document that is loaded now. A look-up that finds
/// nothing logs an error and returns null.
/// </summary>
public static class StaticViews
{
    /// <summary>The id of the one record of hero settings.</summary>
    public const string DefaultSettings = "DEFAULT";

    extension(GorvashGameStaticModel data)
    {
        public GorvashCharacterStaticModel? FindCharacterStaticModelById(string? id) =>
            data.GetGorvashCharacter(id) is { } hero ? new(hero, data.GetStatsLimits(id)) : null;

        public TechniqueStaticModel? FindTechniqueById(string? id) => data.GetTechnique(id) is { } technique ? new(technique) : null;

        public SkillStaticModel? GetSkillStaticModel(string? id) =>
            data.GetSkill(id) is { } skill ? new(skill, data.GetSkillLevelData) : null;

        public RelicStaticModel? GetRelicStaticModel(string? id) => data.GetRelic(id) is { } relic ? new(relic) : null;

        public IEnumerable<RelicStaticModel> AllRelics => data.relics.Values.Select(relic => new RelicStaticModel(relic));

        public AlteredStatesStaticModel? GetAlteredStatesStaticModel(string? id) =>
            data.GetAlteredStates(id) is { } state ? new(state) : null;

        public BoosterStaticModel? GetBoosterStaticModel(string? id) => data.GetBooster(id) is { } booster ? new(booster) : null;

        public EnemyStaticModel? FindEnemy(string? id) => data.GetEnemy(id) is { } enemy ? new(enemy, data.GetStatsLimits(id)) : null;

        public WaveStaticModel? GetWaveStaticModel(string? id) => data.GetWave(id) is { } waves ? new(waves) : null;

        public StatsStaticModel? GetStatsLimits(string? id)
        {
            if (data.stats.Find(id) is { } stats) return new StatsStaticModel(stats);

            Log.Error($"#STAT STATIC MODELS REPOSITORY# Stat with id {id} not found. Returning null.");
            return null;
        }
    }
}

/// <summary>Finds the foes that have a page in the codex.</summary>
public static class CodexViews
{
    static readonly string[] EXCLUDED_WAVES = ["TUTO", "BOARDING"];

    /// <summary>Returns all sets of waves, except those of the matches that teach the game.</summary>
    public static IEnumerable<WaveStaticModel> CodexWaves(this GorvashGameStaticModel game) =>
        from wave in game.waves.Values
        where !EXCLUDED_WAVES.Any(wave.id.Contains)
        select new WaveStaticModel(wave);

    /// <summary>Returns the ids of the enemies in a set of waves, each once, in the order in which they appear.</summary>
    public static IEnumerable<string> EnemiesOf(this GorvashGameStaticModel game, WaveStaticModel wave) =>
        Enumerable.Range(0, wave.WaveCount)
            .SelectMany(wave.GetEnemiesAllowed)
            .Distinct()
            .Select(name => game.enemies.Values.FirstOrDefault(enemy => enemy.enemyName == name)?.id)
            .OfType<string>();
}
