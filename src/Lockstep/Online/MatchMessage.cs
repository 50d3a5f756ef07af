using System.Buffers.Binary;

namespace Gorvash.Lockstep;

enum MatchMessageKind : byte
{
    /// <summary>To the relay: the number of players, bots included, and the hash of the match's settings and content.</summary>
    Hello = 1,

    /// <summary>From the relay: the match has started. The number is the receiver's seat.</summary>
    Start,

    /// <summary>In both directions: a player's command. The relay sets the number to the sender's seat.</summary>
    Command,
    PlayerData,

    /// <summary>To the relay: the client's checksum of every sixtieth tick, in order.</summary>
    Checksum,

    /// <summary>From the relay: the match is over for the receiver. The number is the reason, a `MatchEnd`.</summary>
    End,
}

/// <summary>
/// A reliable message between a client and the relay: a kind, a small number whose meaning depends on the kind, and a body.
/// </summary>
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
