namespace Gorvash.Lockstep;

/// <summary>
/// Everything that a relay has sealed in one match, for the referee, who plays the match along on the server. One thread writes the
/// record while another may read it. Only changes are stored, so a whole match takes some kilobytes.
/// </summary>
public sealed class SealedRecord(int seats)
{
    readonly Lock _lock = new();
    readonly SealedTurn[] _last = new SealedTurn[seats];

    /// <summary>For each seat, the messages that were passed on to the clients but don't belong to a sealed tick yet.</summary>
    readonly Queue<Turn>[] _waiting = [.. Enumerable.Range(0, seats).Select(_ => new Queue<Turn>())];

    List<(int Tick, int Seat, SealedTurn Turn)> _changes = [];

    /// <summary>The messages of all sealed ticks, in the order of their entries in `_changes`.</summary>
    List<Turn> _messages = [];

    /// <summary>The checksums of every sixtieth tick: those on which the clients agreed, and the referee's own.</summary>
    readonly List<ulong> _agreed = [], _own = [];
    int _tick, _compared;
    bool _isClosed;

    public int Seats => seats;

    /// <summary>The newest sealed tick.</summary>
    public int Tick => Volatile.Read(ref _tick);

    public bool IsClosed => Volatile.Read(ref _isClosed);

    /// <summary>
    /// The hash of the match's settings and content as the referee has them. Null until the referee has set up the match.
    /// </summary>
    public ulong? Fingerprint
    {
        get { lock (_lock) return field; }
        set { lock (_lock) field = value; }
    }

    /// <summary>
    /// Adds the referee's checksum of a tick. Only every sixtieth tick counts. If the clients' checksums differ, this one decides.
    /// </summary>
    public void Testify(int tick, ulong checksum)
    {
        lock (_lock)
        {
            if (tick == (_own.Count + 1) * RelayLink.ChecksumInterval) _own.Add(checksum);
        }
    }

    /// <summary>
    /// Returns the first tick for which the clients agreed on another checksum than the referee's, or null if there is none.
    /// </summary>
    public int? FindDifference()
    {
        lock (_lock)
        {
            while (_compared < Math.Min(_agreed.Count, _own.Count) && _agreed[_compared] == _own[_compared]) _compared++;
            return _compared < Math.Min(_agreed.Count, _own.Count) ? (_compared + 1) * RelayLink.ChecksumInterval : null;
        }
    }

    /// <summary>Deletes the stored ticks and stores no more, because there is no referee to read them any longer.</summary>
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

    /// <summary>
    /// Returns the referee's checksum for the next tick on which the clients haven't agreed yet, or null if there is none yet.
    /// </summary>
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

    /// <summary>Returns a source that reads each tick once, starting with the first.</summary>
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
