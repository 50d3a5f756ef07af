namespace Gorvash.Lockstep;

/// <summary>
/// An unreliable packet from a client to the relay: its latest inputs, the last of which is for `NewestTick`, and the tick up to
/// which it has received everything.
/// </summary>
readonly record struct InputPacket(int NewestTick, int Received, bool HasGap, int Count)
{
    /// <summary>The usual number of inputs in a packet. Each input is sent about three times, so that a lost packet does no harm.</summary>
    public const int UsualCount = 6;

    public const int MaxCount = 60;
    public const int MaxSize = 8 + MaxCount * 4;

    /// <summary>The bits of an input that are sent: three bytes and the bit of a button.</summary>
    public const uint InputMask = (1 << 25) - 1;

    public const int TickBits = 24, CountBits = 6;

    public ReadOnlySpan<byte> Write(ReadOnlySpan<uint> inputs, Span<byte> buffer)
    {
        var writer = new PacketWriter(buffer);
        writer.Write((uint)NewestTick, TickBits);
        writer.Write((uint)Received, TickBits);
        writer.Write(HasGap);
        writer.Write((uint)Count, CountBits);
        for (int i = 0; i < Count; i++) writer.WriteInput(inputs[i], i == 0 ? 0 : inputs[i - 1]);
        return writer.Finish();
    }

    /// <summary>Reads a packet, and copies its inputs to the start of `inputs`.</summary>
    /// <exception cref="WireException"/>
    public static InputPacket Read(ReadOnlySpan<byte> bytes, Span<uint> inputs)
    {
        var reader = new PacketReader(bytes);
        var packet = new InputPacket(
            NewestTick: (int)reader.Read(TickBits),
            Received: (int)reader.Read(TickBits),
            HasGap: reader.ReadFlag(),
            Count: (int)reader.Read(CountBits));
        if (packet.Count > Math.Min(MaxCount, packet.NewestTick)) throw new WireException("A packet holds too many inputs.");

        for (int i = 0; i < packet.Count; i++) inputs[i] = reader.ReadInput(i == 0 ? 0 : inputs[i - 1]);
        reader.ExpectEnd();
        return packet;
    }
}
