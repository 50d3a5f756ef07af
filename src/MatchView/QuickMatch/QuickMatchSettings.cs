namespace Gorvash.MatchView;

/// What the command line says about the matches.
public sealed record QuickMatchSettings
{
    /// Without one, the player gets to know the heroes in turn.
    public string? Hero { get; init; }

    /// Of the first match; each further one takes the next number.
    public int Seed { get; init; } = 1;

    /// Its league gives the bots and the arenas.
    public int? Elo { get; init; }

    /// In place of bots. Pilots steer as players at other machines would, so with a lag they are guessed wrong; bots never are.
    public bool AgainstPilots { get; init; }

    public int LagMs { get; init; }
}
