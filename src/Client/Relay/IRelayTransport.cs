using Gorvash.Economy;

namespace Gorvash.Client;

public delegate void PacketReceiver(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

/// <summary>How this game's packets reach the relay.</summary>
public interface IRelayTransport
{
    /// <summary>The clock by which it measures how long the relay has been silent.</summary>
    TimeProvider Clock { get; }

    /// <summary>Returns at once. What comes of it is told by the connection's events.</summary>
    IRelayConnection Connect(int port, byte[] greeting);
}

/// <summary>One connection, or a try at one. What is sent reliably comes in the order of its channel. Disposing it hangs up.</summary>
public interface IRelayConnection : IDisposable
{
    /// <summary>All events are raised inside `Poll`.</summary>
    event Action? Opened;
    event PacketReceiver? Received;

    /// <summary>With the reason that the relay gave.</summary>
    event Action<DisconnectCause>? Closed;

    TimeSpan RoundTrip { get; }

    /// <summary>Since the relay was last heard. None before the connection stands.</summary>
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
