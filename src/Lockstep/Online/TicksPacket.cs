namespace Gorvash.Lockstep;

/// <summary>From the relay to a client, unreliably: sealed ticks, and by how many ticks this client's newest input came early.</summary>
readonly record struct TicksPacket(int FirstTick, int Count, int Slack)
{
    public const int UsualCount = 6, MaxCount = 60;
    public const int MaxSize = 8 + MaxCount * TickLog.MaxSeats * 4;

    public int LastTick => FirstTick + Count - 1;

    public ReadOnlySpan<byte> Write(TickLog log, Span<byte> buffer)
    {
        var writer = new PacketWriter(buffer);
        writer.Write((uint)FirstTick, InputPacket.TickBits);
        writer.Write((uint)Count, InputPacket.CountBits);
        writer.Write((uint)Math.Clamp(Slack, sbyte.MinValue, sbyte.MaxValue), 8);
        for (int tick = FirstTick; tick <= LastTick; tick++)
        {
            for (int seat = 0; seat < log.Seats; seat++)
            {
                var turn = log[tick][seat];
                writer.Write(turn.IsPresent);
                if (!turn.IsPresent) continue;

                writer.Write(turn.HasMessage);
                writer.WriteInput(turn.Input, tick == FirstTick ? 0 : log[tick - 1][seat].Input);
            }
        }

        return writer.Finish();
    }

    /// <summary>Reads a packet, and adds its ticks to the log if they directly follow those that are there.</summary>
    /// <exception cref="WireException"/>
    public static TicksPacket Read(ReadOnlySpan<byte> bytes, TickLog log)
    {
        var reader = new PacketReader(bytes);
        var packet = new TicksPacket(
            FirstTick: (int)reader.Read(InputPacket.TickBits),
            Count: (int)reader.Read(InputPacket.CountBits),
            Slack: (sbyte)reader.Read(8));

        Span<SealedTurn> turns = stackalloc SealedTurn[log.Seats];
        for (int tick = packet.FirstTick; tick <= packet.LastTick; tick++)
        {
            foreach (ref var turn in turns)
                turn = reader.ReadFlag() ? new SealedTurn(true, HasMessage: reader.ReadFlag(), reader.ReadInput(turn.Input)) : default;
            if (tick == log.Newest + 1) log.Add(turns);
        }

        reader.ExpectEnd();
        return packet;
    }
}
