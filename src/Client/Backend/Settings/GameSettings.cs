namespace Gorvash.Client;

public sealed record GameSettings
{
    /// Sent with every call; the server may ask for a newer one.
    public float APP_VERSION { get; init; } = 0.1f;

    /// Where the game can be had and rated. While it is empty, nobody is asked for a review, and an old game only says that it is old.
    public string URL_GOOGLE_PLAY { get; init; } = "";

    /// For tests: no tutorial starts, and the whole lobby is there.
    public bool TUTORIAL_DISABLED { get; init; }

    /// Puts the practice matches of the game data between the first match and the first one online. The game ships without them.
    public bool ONBOARDING_ENABLED { get; init; }

    public bool DISABLE_REBUILD_WAREHOUSES_IN_QUESTS { get; init; }

    /// Seconds.
    public int CLANS_CACHE_EXPIRATION_TIME { get; init; } = 60;
}
