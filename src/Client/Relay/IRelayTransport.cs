using Gorvash.Economy;

namespace Gorvash.Client;

public delegate void PacketReceiver(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

/// <summary>Opens connections to the relay.</summary>
public interface IRelayTransport
{
    /// <summary>The clock for measuring how long the relay has been silent.</summary>
    TimeProvider Clock { get; }

    /// <summary>Starts to connect, and returns at once. The connection's events report the result.</summary>
    IRelayConnection Connect(int port, byte[] greeting);
}

/// <summary>A connection, or an attempt at one. Reliable packets of one channel arrive in order. `Dispose` disconnects.</summary>
public interface IRelayConnection : IDisposable
{
    /// <summary>All events are raised inside `Poll`.</summary>
    event Action? Opened;
    event PacketReceiver? Received;

    /// <summary>Raised when the connection has ended or couldn't be opened, with the reason.</summary>
    event Action<DisconnectCause>? Closed;

    TimeSpan RoundTrip { get; }

    /// <summary>Time since the last packet from the relay. Zero while there is no connection.</summary>
    TimeSpan Silence { get; }

    void Poll();

    void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);
}

public static class RelayRefusals
{
    extension(RelayRefusal refusal)
    {
        public DisconnectCause Cause => refusal switch
        {
            RelayRefusal.BadTicket => DisconnectCause.NoTicket,
            RelayRefusal.SignedInElsewhere => DisconnectCause.SignedInElsewhere,
            RelayRefusal.ServerStopped => DisconnectCause.ServerStopped,
            _ => DisconnectCause.Dropped,
        };
    }
}
