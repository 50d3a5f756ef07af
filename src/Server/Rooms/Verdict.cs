namespace Gorvash.Server;

/// <summary>How a match ended for one player, as the referee saw it. The winner's place is 0; `Players` counts the bots too.</summary>
sealed record Verdict(string Hero, int Place, int Players)
{
    /// <summary>True if the player left the match before being defeated. The relay decides whether that costs anything.</summary>
    public bool HasLeft { get; init; }

    public Dictionary<string, int> Statistics { get; init; } = [];
    public Dictionary<string, int> StatisticsMax { get; init; } = [];

    /// <summary>Every relic and foe that the player has met, also those that were known before.</summary>
    public Dictionary<string, int> StatisticsRaw { get; init; } = [];
}
