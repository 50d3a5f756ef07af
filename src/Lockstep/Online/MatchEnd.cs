namespace Gorvash.Lockstep;

/// <summary>Why an online match ended early for a player. The values are sent over the network.</summary>
public enum MatchEnd : byte
{
    Left = 1,

    /// <summary>The others had started before this client was set up.</summary>
    TooLate,

    /// <summary>The client's settings or content differ from those of the match.</summary>
    OtherContent,

    NeverReady,

    /// <summary>The client sent no input, or fell so far behind that the relay no longer has the ticks that it needs.</summary>
    Silent,

    /// <summary>The client sent invalid data, or too much.</summary>
    Misbehaved,

    /// <summary>The client's checksum differs from the referee's. If there is no referee, it differs from that of the majority.</summary>
    Diverged,

    /// <summary>The clients' checksums differ, and there is neither a referee nor a majority.</summary>
    Void,

    /// <summary>A rule has thrown.</summary>
    Failed,
}
