namespace Gorvash.Shelf;

/// <summary>What a developer wants to be the same in every online match. Bind one, and read it where the client takes its id or the match its seed.</summary>
sealed record MultiplayerDebugSettings
{
    public bool ForceRandomClientId { get; init; }

    /// <summary>Takes `Seed` in place of the server's.</summary>
    public bool ForceLocalSeed { get; init; }

    public int Seed { get; init; }
}
