using Gorvash.Economy;

namespace Gorvash.Client;

/// <summary>Receives the relay's reports, inside `RelayClientWrapper.Service`. The wrapper has updated its own state before.</summary>
public interface IRelayListener
{
    void OnRelayReport(RelayReport report);
}

/// <summary>The first report of a connection. `ConnectedToMaster` follows.</summary>
sealed record Connected : RelayReport;

/// <summary>The last report of a connection, or of a failed attempt at one. No separate report says that the room was left.</summary>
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

    /// <summary>The relay closed the connection for another reason, such as invalid or too many packets from this client.</summary>
    Dropped,
}
