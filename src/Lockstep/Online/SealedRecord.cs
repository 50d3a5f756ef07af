namespace Gorvash.Lockstep;

/// All that a relay has sealed of one match, for whoever plays it along. One thread writes it, another may read behind.
/// Only changes are kept, so a whole match takes some kilobytes.
public sealed class SealedRecord(int seats)
{
    readonly Lock _lock = new();
    readonly SealedTurn[] _last = new SealedTurn[seats];
    readonly List<(int Tick, int Seat, SealedTurn Turn)> _changes = [];

    /// Passed on to the clients, and not sealed yet.
    readonly Queue<Turn>[] _waiting = [.. Enumerable.Range(0, seats).Select(_ => new Queue<Turn>())];

    /// In the order of the changes that say they are there.
    readonly List<Turn> _messages = [];
    readonly List<ulong> _checksums = [];
    int _tick;
    bool _isClosed;

    public int Seats => seats;

    /// The newest sealed tick.
    public int Tick => Volatile.Read(ref _tick);

    /// On what most clients agreed, for every sixtieth tick. None if they haven't yet.
    public ulong? ChecksumOf(int tick)
    {
        lock (_lock) return tick / RelayLink.ChecksumInterval - 1 is var index && index < _checksums.Count ? _checksums[index] : null;
    }

    /// Nobody will read any more of it, so nothing more is kept.
    public void Close()
    {
        lock (_lock)
        {
            _isClosed = true;
            _changes.Clear();
            _messages.Clear();
        }
    }

    internal void AddMessage(int seat, ReadOnlySpan<byte> body, bool isCommand) =>
        _waiting[seat].Enqueue(new Turn(true, Message: body.ToArray(), IsCommand: isCommand));

    internal void AddChecksum(ulong checksum)
    {
        lock (_lock) _checksums.Add(checksum);
    }

    internal void Add(ReadOnlySpan<SealedTurn> turns)
    {
        lock (_lock)
        {
            int tick = _tick + 1;
            for (int seat = 0; seat < seats && !_isClosed; seat++)
            {
                var turn = turns[seat];
                if (turn == _last[seat] && !turn.HasMessage) continue;

                _changes.Add((tick, seat, turn));
                _last[seat] = turn;
                if (turn.HasMessage) _messages.Add(_waiting[seat].Dequeue());
            }

            Volatile.Write(ref _tick, tick);
        }
    }

    /// Reads the ticks from the first on, each once.
    public TurnSource Reader()
    {
        var turns = new Turn[seats];
        int nextChange = 0, nextMessage = 0;
        return (tick, taken) =>
        {
            lock (_lock)
            {
                if (tick > _tick || _isClosed) return false;

                foreach (ref var turn in turns.AsSpan()) turn = turn with { Message = null };
                for (; nextChange < _changes.Count && _changes[nextChange].Tick == tick; nextChange++)
                {
                    var (_, seat, (isPresent, hasMessage, input)) = _changes[nextChange];
                    turns[seat] = hasMessage ? _messages[nextMessage++] with { Input = input } : new Turn(isPresent, input);
                }
            }

            turns.CopyTo(taken);
            return true;
        };
    }
}
