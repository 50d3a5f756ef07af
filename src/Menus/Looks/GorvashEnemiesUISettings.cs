using Gorvash.MatchView;

namespace Gorvash.Menus;

static class GorvashEnemiesUISettings
{
    /// What the foes of an arena stand on.
    public static Colour GetCodexBackgroundColor(string? mapId) => StageTemplates.ToneOf(mapId);

    /// Its "NAME" or its "DESC".
    public static string OfEnemy(this Texts texts, EnemyStaticModel enemy, string what) =>
        texts.In("ENEMIES").Get($"{enemy.EnemyName.ToUpperInvariant()}_{what}");
}
