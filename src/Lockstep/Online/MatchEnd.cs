namespace Gorvash.Lockstep;

/// <summary>Why an online match broke off for a player. The numbers go over the wire.</summary>
public enum MatchEnd : byte
{
    Left = 1,

    /// <summary>The others had started before this client was set up.</summary>
    TooLate,

    /// <summary>Its settings or content are not those of the match.</summary>
    OtherContent,

    NeverReady,

    /// <summary>It sent no input, or fell further behind than the relay remembers.</summary>
    Silent,

    /// <summary>It sent nonsense, or too much.</summary>
    Misbehaved,

    /// <summary>Its checksum differs from what whoever plays along has got, or else from that of the majority.</summary>
    Diverged,

    /// <summary>The checksums differ, nobody plays along, and there is no majority.</summary>
    Void,

    /// <summary>A rule has thrown.</summary>
    Failed,
}
