namespace Gorvash.Lockstep;

/// <summary>
/// All that a relay has sealed of one match, for whoever plays it along. One thread writes it, another may read behind.
/// Only changes are kept, so a whole match takes some kilobytes.
/// </summary>
public sealed class SealedRecord(int seats)
{
    readonly Lock _lock = new();
    readonly SealedTurn[] _last = new SealedTurn[seats];

    /// <summary>Passed on to the clients, and not sealed yet.</summary>
    readonly Queue<Turn>[] _waiting = [.. Enumerable.Range(0, seats).Select(_ => new Queue<Turn>())];

    List<(int Tick, int Seat, SealedTurn Turn)> _changes = [];

    /// <summary>In the order of the changes that say they are there.</summary>
    List<Turn> _messages = [];

    /// <summary>Of every sixtieth tick: on what the clients agreed, and what came out for whoever plays along.</summary>
    readonly List<ulong> _agreed = [], _own = [];
    int _tick, _compared;
    bool _isClosed;

    public int Seats => seats;

    /// <summary>The newest sealed tick.</summary>
    public int Tick => Volatile.Read(ref _tick);

    public bool IsClosed => Volatile.Read(ref _isClosed);

    /// <summary>The hash of the match's settings and content, as whoever plays it along has them. None until they have set it up.</summary>
    public ulong? Fingerprint
    {
        get { lock (_lock) return field; }
        set { lock (_lock) field = value; }
    }

    /// <summary>Whoever plays along says so of every sixtieth tick. That decides where the clients' checksums differ.</summary>
    public void Testify(int tick, ulong checksum)
    {
        lock (_lock)
        {
            if (tick == (_own.Count + 1) * RelayLink.ChecksumInterval) _own.Add(checksum);
        }
    }

    /// <summary>The first tick after which the clients agree on another match than was testified.</summary>
    public int? FindDifference()
    {
        lock (_lock)
        {
            while (_compared < Math.Min(_agreed.Count, _own.Count) && _agreed[_compared] == _own[_compared]) _compared++;
            return _compared < Math.Min(_agreed.Count, _own.Count) ? (_compared + 1) * RelayLink.ChecksumInterval : null;
        }
    }

    /// <summary>Nobody will read any more of it, so nothing more is kept.</summary>
    public void Close()
    {
        lock (_lock)
        {
            _isClosed = true;
            (_changes, _messages) = ([], []);
        }
    }

    internal void AddMessage(int seat, ReadOnlySpan<byte> body, bool isCommand)
    {
        if (!IsClosed) _waiting[seat].Enqueue(new Turn(true, Message: body.ToArray(), IsCommand: isCommand));
    }

    internal void Agree(ulong checksum)
    {
        lock (_lock) _agreed.Add(checksum);
    }

    /// <summary>What was testified of the next tick that the clients have not agreed on.</summary>
    internal ulong? NextTestimony()
    {
        lock (_lock) return _agreed.Count < _own.Count ? _own[_agreed.Count] : null;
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

    /// <summary>Reads the ticks from the first on, each once.</summary>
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
