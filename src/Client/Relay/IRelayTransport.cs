using Gorvash.Economy;

namespace Gorvash.Client;

public delegate void PacketReceiver(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

/// How this game's packets reach the relay.
public interface IRelayTransport
{
    /// The clock by which it measures how long the relay has been silent.
    TimeProvider Clock { get; }

    /// Returns at once. What comes of it is told by the connection's events.
    IRelayConnection Connect(int port, byte[] greeting);
}

/// One connection, or a try at one. What is sent reliably comes in the order of its channel. Disposing it hangs up.
public interface IRelayConnection : IDisposable
{
    /// All events are raised inside `Poll`.
    event Action? Opened;
    event PacketReceiver? Received;

    /// With the reason that the relay gave.
    event Action<DisconnectCause>? Closed;

    TimeSpan RoundTrip { get; }

    /// Since the relay was last heard. None before the connection stands.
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
