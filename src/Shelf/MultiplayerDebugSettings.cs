namespace Gorvash.Shelf;

/// What a developer wants to be the same in every online match. Bind one, and read it where the client takes its id or the match its seed.
sealed record MultiplayerDebugSettings
{
    public bool ForceRandomClientId { get; init; }

    /// Takes `Seed` in place of the server's.
    public bool ForceLocalSeed { get; init; }

    public int Seed { get; init; }
}
