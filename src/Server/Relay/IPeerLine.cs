namespace Gorvash.Server;

/// The server's end of one connection, however its packets travel. What is sent reliably comes in the order of its channel.
interface IPeerLine
{
    void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

    /// The other end is on this machine, like the host's own game, and hears the server whatever becomes of its network.
    bool IsLocal { get; }

    /// How long the other end has been silent. Only time in which this end was listening counts.
    TimeSpan Silence { get; }

    /// Reliable packets that have not left yet, since the other end confirms none.
    int WaitingOn(byte channel);

    /// The other end learns why. What is still on its way to it may be lost.
    void Close(RelayRefusal reason);
}
