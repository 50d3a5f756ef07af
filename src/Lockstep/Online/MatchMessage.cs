using System.Buffers.Binary;

namespace Gorvash.Lockstep;

enum MatchMessageKind : byte
{
    /// <summary>To the relay: the number of players, bots included, then the hash of all that the match is made of.</summary>
    Hello = 1,

    /// <summary>From the relay: the clock runs, and this is the receiver's seat.</summary>
    Start,

    /// <summary>Both ways. The relay writes the sender's seat.</summary>
    Command,
    PlayerData,

    /// <summary>To the relay, for every sixtieth tick in turn.</summary>
    Checksum,

    /// <summary>From the relay: the match is over for the receiver, for this `MatchEnd`.</summary>
    End,
}

/// <summary>What travels reliably in a match: a kind, a small number whose meaning the kind gives, and a body.</summary>
readonly ref struct MatchMessage(MatchMessageKind kind, int number, ReadOnlySpan<byte> body = default)
{
    public MatchMessageKind Kind { get; } = kind;
    public int Number { get; } = number;
    public ReadOnlySpan<byte> Body { get; } = body;

    public ulong Hash =>
        Body.Length == sizeof(ulong) ? BinaryPrimitives.ReadUInt64LittleEndian(Body) : throw new WireException("A hash has eight bytes.");

    public static MatchMessage OfHash(MatchMessageKind kind, int number, ulong hash)
    {
        var body = new byte[sizeof(ulong)];
        BinaryPrimitives.WriteUInt64LittleEndian(body, hash);
        return new MatchMessage(kind, number, body);
    }

    public static MatchMessage Read(ReadOnlySpan<byte> bytes) => bytes is [var kind, var number, .. var body]
        ? new MatchMessage((MatchMessageKind)kind, number, body)
        : throw new WireException("A message is cut short.");

    public void SendTo(PacketSender send) => send([(byte)Kind, (byte)Number, .. Body], isReliable: true);
}
