using Gorvash.Lockstep;

namespace Gorvash.Server;

/// All that it takes to play a room's match along. The relay's thread writes it, the referee reads behind.
sealed record LiveMatch(MatchTerms Terms, Entrant[] Entrants, string Version)
{
    public SealedRecord Record { get; } = new(Entrants.Length);

    /// What stands for the match that the players have set up. None before its first tick.
    public ulong? Hash { get; set; }
}
