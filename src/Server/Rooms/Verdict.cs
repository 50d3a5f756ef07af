namespace Gorvash.Server;

/// How a match ended for one player, as the referee saw it. The winner's place is 0; `Players` counts the bots too.
sealed record Verdict(string Hero, int Place, int Players)
{
    /// They didn't fall, but gave up their seat. Whether that costs anything is the relay's to say.
    public bool HasLeft { get; init; }

    public Dictionary<string, int> Statistics { get; init; } = [];
    public Dictionary<string, int> StatisticsMax { get; init; } = [];

    /// Every relic and foe that the player has met, also those that were known before.
    public Dictionary<string, int> StatisticsRaw { get; init; } = [];
}
