namespace Gorvash.Lockstep;

/// <summary>The confirmed turns of a match, and the checksums that one client computed. With these the match can be replayed.</summary>
public sealed class MatchRecord(int seats)
{
    readonly List<Turn> _turns = [];

    public int Ticks => _turns.Count / seats;

    /// <summary>The checksums of every sixtieth tick, in order.</summary>
    public List<ulong> Checksums { get; } = [];

    public static MatchRecord Read(BinaryReader reader)
    {
        var record = new MatchRecord(reader.ReadInt32());
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var turn = new Turn(reader.ReadBoolean(), reader.ReadUInt32(), IsCommand: reader.ReadBoolean());
            record._turns.Add(reader.ReadInt32() is > 0 and var length ? turn with { Message = reader.ReadBytes(length) } : turn);
        }

        for (int left = reader.ReadInt32(); left > 0; left--) record.Checksums.Add(reader.ReadUInt64());
        return record;
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(seats);
        writer.Write(_turns.Count);
        foreach (var turn in _turns)
        {
            writer.Write(turn.IsConnected);
            writer.Write(turn.Input);
            writer.Write(turn.IsCommand);
            writer.Write(turn.Message?.Length ?? 0);
            writer.Write(turn.Message ?? []);
        }

        writer.Write(Checksums.Count);
        foreach (ulong checksum in Checksums) writer.Write(checksum);
    }

    /// <summary>A session that plays these turns, one with each step.</summary>
    public Session Replay(FrameContext context) => new ReplaySession(context, this);

    internal void Add(ReadOnlySpan<Turn> turns) => _turns.AddRange(turns[..seats]);

    bool TryCopy(int tick, Span<Turn> turns)
    {
        if (tick > Ticks) return false;

        for (int seat = 0; seat < seats; seat++) turns[seat] = _turns[(tick - 1) * seats + seat];
        return true;
    }

    sealed class ReplaySession(FrameContext context, MatchRecord record) : Session(context, [])
    {
        protected override Turn Play(int tick, PlayerRef player) => default;

        protected override bool TryConfirm(int tick, Span<Turn> turns) => record.TryCopy(tick, turns);

        protected override int ActorIdOf(PlayerRef player) => 0;
    }
}
