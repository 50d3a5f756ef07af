namespace Gorvash.Menus;

static class GorvashEnemiesUISettings
{
    /// What the foes of an arena stand on.
    public static Colour GetCodexBackgroundColor(string? mapId) => mapId switch
    {
        "Courtyard" => Theme.PrizeMint,
        "Moonpond" => Theme.PrizeBlue,
        "Kilnyard" => Theme.PrizeAmber,
        _ => Theme.UnlitTone,
    };

    /// Its "NAME" or its "DESC".
    public static string OfEnemy(this Texts texts, EnemyStaticModel enemy, string what) =>
        texts.In("ENEMIES").Get($"{enemy.EnemyName.ToUpperInvariant()}_{what}");
}
