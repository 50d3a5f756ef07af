using Gorvash.Lockstep;

namespace Gorvash.Server;

/// <summary>All that it takes to play a room's match along. The relay's thread writes it, the referee reads behind.</summary>
sealed record LiveMatch(MatchTerms Terms, Entrant[] Entrants, string Version)
{
    readonly Func<byte[], bool, byte[]?>[] _editors = [.. Entrants.Index().Select(seat => seat.Item.Editor(seat.Index))];

    public SealedRecord Record { get; } = new(Entrants.Length);

    /// <summary>The hash of the match that the players have set up. None before its first tick.</summary>
    public ulong? Hash { get; set; }

    /// <summary>What the match gets in place of a seat's message. None if that has no place in it.</summary>
    public byte[]? Correct(int seat, byte[] body, bool isCommand) => _editors[seat](body, isCommand);
}
