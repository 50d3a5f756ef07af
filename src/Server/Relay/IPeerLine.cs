namespace Gorvash.Server;

/// <summary>The server's end of one connection, whatever the transport. Reliable packets of the same channel arrive in order.</summary>
interface IPeerLine
{
    void Send(ReadOnlySpan<byte> bytes, byte channel, bool isReliable);

    /// <summary>
    /// True if the client runs on this machine, like the host's own game. Then it reaches the server even if the network fails.
    /// </summary>
    bool IsLocal { get; }

    /// <summary>How long nothing has come from the client. Time in which the server itself was held up doesn't count.</summary>
    TimeSpan Silence { get; }

    /// <summary>
    /// Returns how many reliable packets wait to be sent on the channel, because the client hasn't confirmed earlier ones.
    /// </summary>
    int WaitingOn(byte channel);

    /// <summary>Closes the connection, and tells the client the reason. Packets that are still on their way may be lost.</summary>
    void Close(RelayRefusal reason);
}
