namespace Gorvash.Lockstep;

/// Why an online match broke off for a player. The numbers go over the wire.
public enum MatchEnd : byte
{
    Left = 1,

    /// The others had started before this client was set up.
    TooLate,

    /// Its settings or content are not those of the match.
    OtherContent,

    NeverReady,

    /// It sent no input, or fell further behind than the relay remembers.
    Silent,

    /// It sent nonsense, or too much.
    Misbehaved,

    /// Its checksum differs from what whoever plays along has got, or else from that of the majority.
    Diverged,

    /// The checksums differ, nobody plays along, and there is no majority.
    Void,

    /// A rule has thrown.
    Failed,
}
