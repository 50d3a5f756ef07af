namespace Gorvash.Client;

public sealed record GameSettings
{
    /// <summary>Sent with every call; the server may ask for a newer one.</summary>
    public float APP_VERSION { get; init; } = 0.1f;

    /// <summary>Address of the store page. If empty, nobody is asked for a review, and an outdated game offers no download.</summary>
    public string URL_GOOGLE_PLAY { get; init; } = "";

    /// <summary>For tests: no tutorial starts, and the lobby is complete from the beginning.</summary>
    public bool TUTORIAL_DISABLED { get; init; }

    /// <summary>Adds practice matches between the first match and the first online match. The released game has none.</summary>
    public bool ONBOARDING_ENABLED { get; init; }

    public bool DISABLE_REBUILD_WAREHOUSES_IN_QUESTS { get; init; }

    /// <summary>Seconds.</summary>
    public int CLANS_CACHE_EXPIRATION_TIME { get; init; } = 60;
}
