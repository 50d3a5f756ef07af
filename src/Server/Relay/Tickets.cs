using System.Collections.Frozen;

namespace Gorvash.Server;

/// Who a connection to the relay belongs to.
sealed record TicketHolder(string PlayerId, string Nick)
{
    /// By player id, as of the ticket's issue.
    public IReadOnlySet<string> Friends { get; init; } = FrozenSet<string>.Empty;
}

/// The session never travels over UDP; a ticket does, good once and for a short while. Any thread may ask.
sealed class Tickets(TimeProvider clock, Random chance)
{
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(30);

    readonly Dictionary<string, TicketHolder> _holders = [];
    readonly Queue<(string Ticket, DateTimeOffset Expires)> _oldestFirst = new();

    public string Issue(TicketHolder holder)
    {
        var ticket = chance.NextHex(32);
        lock (_holders)
        {
            DropExpired();
            _holders[ticket] = holder;
            _oldestFirst.Enqueue((ticket, clock.GetUtcNow() + Lifetime));
        }

        return ticket;
    }

    public TicketHolder? Redeem(string ticket)
    {
        lock (_holders)
        {
            DropExpired();
            return _holders.Remove(ticket, out var holder) ? holder : null;
        }
    }

    void DropExpired()
    {
        while (_oldestFirst.TryPeek(out var oldest) && oldest.Expires <= clock.GetUtcNow()) _holders.Remove(_oldestFirst.Dequeue().Ticket);
    }
}
