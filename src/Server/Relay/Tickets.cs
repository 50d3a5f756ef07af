namespace Gorvash.Server;

/// <summary>Who a connection to the relay belongs to.</summary>
sealed record TicketHolder(string PlayerId, string Nick);

/// <summary>
/// The tickets with which clients connect to the relay. Each is valid once and for a short time. Clients send it in place of their session,
/// which never travels over UDP. Can be used from any thread.
/// </summary>
sealed class Tickets(TimeProvider clock, Random chance)
{
    static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(30);

    readonly Dictionary<string, TicketHolder> _holders = [];
    readonly Queue<(string Ticket, TimeSpan Expires)> _oldestFirst = new();

    /// <summary>A time that doesn't change when the computer's clock is set, which would otherwise make tickets expire.</summary>
    TimeSpan Now => clock.GetElapsedTime(0);

    public string Issue(TicketHolder holder)
    {
        var ticket = chance.NextHex(32);
        lock (_holders)
        {
            DropExpired();
            _holders[ticket] = holder;
            _oldestFirst.Enqueue((ticket, Now + Lifetime));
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
        while (_oldestFirst.TryPeek(out var oldest) && oldest.Expires <= Now) _holders.Remove(_oldestFirst.Dequeue().Ticket);
    }
}
