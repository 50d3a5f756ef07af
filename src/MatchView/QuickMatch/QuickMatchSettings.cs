namespace Gorvash.MatchView;

/// What the command line says about the matches.
public sealed record QuickMatchSettings
{
    /// Without one, the player gets to know the heroes in turn.
    public string? Hero { get; init; }

    /// Of the first match; each further one takes the next number.
    public int Seed { get; init; } = 1;

    public int LagMs { get; init; }
}
