using Gorvash.Economy;

namespace Gorvash.Client;

/// Hears all that happens at the relay, inside the client's service call. The client's own state is up to date by then.
public interface IRelayListener
{
    void OnRelayReport(RelayReport report);
}

/// The first report of a connection. `ConnectedToMaster` follows.
sealed record Connected : RelayReport;

/// The last report of a connection, or of an attempt at one. Nothing else tells of the room that is left with it.
public sealed record Disconnected(DisconnectCause Cause) : RelayReport;

public enum DisconnectCause
{
    /// This client asked for it.
    ByClient,

    /// The backend gave no ticket, or the relay didn't take it.
    NoTicket,

    /// The backend answers, and the relay's port doesn't.
    Unreachable,

    Lost,
    SignedInElsewhere,
    ServerStopped,

    /// The relay would have no more of what this client sent.
    Dropped,
}
