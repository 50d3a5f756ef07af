namespace Gorvash.Server;

/// <summary>The server's end of one connection, however its packets travel. What is sent reliably comes in the order of its channel.</summary>
interface IPeerLine
{
    void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

    /// <summary>The other end is on this machine, like the host's own game, and hears the server whatever becomes of its network.</summary>
    bool IsLocal { get; }

    /// <summary>How long the other end has been silent. Only time in which this end was listening counts.</summary>
    TimeSpan Silence { get; }

    /// <summary>Reliable packets that have not left yet, since the other end confirms none.</summary>
    int WaitingOn(byte channel);

    /// <summary>The other end learns why. What is still on its way to it may be lost.</summary>
    void Close(RelayRefusal reason);
}
