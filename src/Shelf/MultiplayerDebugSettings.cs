namespace Gorvash.Shelf;

/// <summary>
/// Settings for debugging online matches. To use them, bind an instance, and read it where the client takes its id, or the match its seed.
/// </summary>
sealed record MultiplayerDebugSettings
{
    public bool ForceRandomClientId { get; init; }

    /// <summary>Takes `Seed` in place of the server's.</summary>
    public bool ForceLocalSeed { get; init; }

    public int Seed { get; init; }
}
