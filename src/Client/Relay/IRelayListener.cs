using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>Hears all that happens at the relay, inside the client's service call. The client's own state is up to date by then.</summary>
public interface IRelayListener
{
    void OnRelayReport(RelayReport report);
}

/// <summary>The first report of a connection. `ConnectedToMaster` follows.</summary>
sealed record Connected : RelayReport;

/// <summary>The last report of a connection, or of an attempt at one. Nothing else tells of the room that is left with it.</summary>
public sealed record Disconnected(DisconnectCause Cause) : RelayReport;

public enum DisconnectCause
{
    /// <summary>This client asked for it.</summary>
    ByClient,

    /// <summary>The backend gave no ticket, or the relay didn't take it.</summary>
    NoTicket,

    /// <summary>The backend answers, and the relay's port doesn't.</summary>
    Unreachable,

    Lost,
    SignedInElsewhere,
    ServerStopped,

    /// <summary>The relay would have no more of what this client sent.</summary>
    Dropped,
}
