namespace Gorvash.Server;

/// <summary>The server's end of one connection, whatever the transport. Reliable packets of the same channel arrive in order.</summary>
interface IPeerLine
{
    void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

    /// <summary>True if the client runs on this machine, like the host's own game. It needs no network to reach the server.</summary>
    bool IsLocal { get; }

    /// <summary>How long the other end has been silent. Only time in which this end was listening counts.</summary>
    TimeSpan Silence { get; }

    /// <summary>Returns how many reliable packets are waiting, since the client hasn't confirmed earlier ones.</summary>
    int WaitingOn(byte channel);

    /// <summary>The other end learns why. What is still on its way to it may be lost.</summary>
    void Close(RelayRefusal reason);
}
