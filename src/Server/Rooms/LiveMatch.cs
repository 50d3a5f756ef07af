using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>All that the referee needs to simulate a room's match. The relay's thread writes it while the referee reads.</summary>
sealed record LiveMatch(MatchTerms Terms, Entrant[] Entrants, string Version)
{
    readonly Func<byte[], bool, byte[]?>[] _editors = [.. Entrants.Index().Select(seat => seat.Item.Editor(seat.Index))];

    public SealedRecord Record { get; } = new(Entrants.Length);

    /// <summary>The hash of the match that the players have set up. Null before the first tick.</summary>
    public ulong? Hash { get; set; }

    /// <summary>Returns what the match gets in place of a message from a seat's client, or null if the message is dropped.</summary>
    public byte[]? Correct(int seat, byte[] body, bool isCommand) => _editors[seat](body, isCommand);
}
