namespace Gorvash.Client;

public sealed record GameSettings
{
    /// <summary>Sent with every call; the server may ask for a newer one.</summary>
    public float APP_VERSION { get; init; } = 0.1f;

    /// <summary>Where the game can be had and rated. While it is empty, nobody is asked for a review, and an old game only says that it is old.</summary>
    public string URL_GOOGLE_PLAY { get; init; } = "";

    /// <summary>For tests: no tutorial starts, and the whole lobby is there.</summary>
    public bool TUTORIAL_DISABLED { get; init; }

    /// <summary>Puts the practice matches of the game data between the first match and the first one online. The game ships without them.</summary>
    public bool ONBOARDING_ENABLED { get; init; }

    public bool DISABLE_REBUILD_WAREHOUSES_IN_QUESTS { get; init; }

    /// <summary>Seconds.</summary>
    public int CLANS_CACHE_EXPIRATION_TIME { get; init; } = 60;
}
