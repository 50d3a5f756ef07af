namespace Gorvash.GameData;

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
