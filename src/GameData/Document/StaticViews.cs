using Gorvash.Lockstep;

namespace Gorvash.GameData;

/// Typed views of the records. They are made on request, so they always show the document that is loaded now;
/// a look-up that misses logs an error and gives nothing.
public static class StaticViews
{
    /// The id of the one record of hero settings.
    public const string DefaultSettings = "DEFAULT";

    extension(GorvashGameStaticModel data)
    {
        public GorvashCharacterStaticModel? FindHero(string? id) =>
            data.GetGorvashCharacter(id) is { } hero ? new(hero, data.FindStats(id)) : null;

        public TechniqueStaticModel? FindTechnique(string? id) => data.GetTechnique(id) is { } technique ? new(technique) : null;

        public SkillStaticModel? FindSkill(string? id) => data.GetSkill(id) is { } skill ? new(skill, data.GetSkillLevelData) : null;

        public RelicStaticModel? FindRelic(string? id) => data.GetRelic(id) is { } relic ? new(relic) : null;

        public IEnumerable<RelicStaticModel> AllRelics => data.relics.Values.Select(relic => new RelicStaticModel(relic));

        public AlteredStatesStaticModel? FindAlteredState(string? id) => data.GetAlteredStates(id) is { } state ? new(state) : null;

        public BoosterStaticModel? FindBooster(string? id) => data.GetBooster(id) is { } booster ? new(booster) : null;

        public EnemyStaticModel? FindEnemy(string? id) => data.GetEnemy(id) is { } enemy ? new(enemy, data.FindStats(id)) : null;

        public WaveStaticModel? FindWaves(string? id) => data.GetWave(id) is { } waves ? new(waves) : null;

        public StatsStaticModel? FindStats(string? id)
        {
            if (data.stats.Find(id) is { } stats) return new StatsStaticModel(stats);

            Log.Error($"#STAT STATIC MODELS REPOSITORY# Stat with id {id} not found. Returning null.");
            return null;
        }
    }
}

/// Which foes have a page in the codex.
public static class CodexViews
{
    static readonly string[] ExcludedWaves = ["TUTO", "BOARDING"];

    /// All sets of waves but those that teach the game.
    public static IEnumerable<WaveStaticModel> CodexWaves(this GorvashGameStaticModel game) =>
        from wave in game.waves.Values
        where !ExcludedWaves.Any(wave.id.Contains)
        select new WaveStaticModel(wave);

    /// Their ids, each once, in the order in which they come.
    public static IEnumerable<string> EnemiesOf(this GorvashGameStaticModel game, WaveStaticModel wave) =>
        Enumerable.Range(0, wave.WaveCount)
            .SelectMany(wave.GetEnemiesAllowed)
            .Distinct()
            .Select(name => game.enemies.Values.FirstOrDefault(enemy => enemy.enemyName == name)?.id)
            .OfType<string>();
}
