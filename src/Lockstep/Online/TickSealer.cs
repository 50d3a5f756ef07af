namespace Gorvash.Lockstep;

/// <summary>
/// The relay's side of one match. It sets the clock, compares the clients' checksums, and seals each tick: it decides what the tick
/// holds for all clients. It never runs the match, and waits for no player except one who is alone.
/// </summary>
public sealed class TickSealer
{
    const int MaxMessageSize = BitStream.DefaultCapacity + sizeof(int);

    /// <summary>The most bytes that one player's messages can have in a whole match.</summary>
    const int MaxBytesAMatch = 64 * 1024;

    /// <summary>
    /// The tick by which every player must be ready. Those who aren't are removed, because the others would wait for them for ever.
    /// </summary>
    public const int ReadyByTick = 900;

    /// <summary>
    /// How many ticks a player who is alone may be ahead of the clock. They may pause and catch up afterwards, but not run the
    /// match faster to win it within a second.
    /// </summary>
    public const int LeadAlone = 5 * Frame.TicksPerSecond;

    const int TicksPerPacket = 2;

    /// <summary>
    /// The number of packets that are sent at once to a client that was away for long. This makes thousands of ticks per second.
    /// </summary>
    const int PacketsToCatchUp = 3;

    /// <summary>How long the relay waits for the clients to set up the match.</summary>
    public static readonly TimeSpan StartPatience = TimeSpan.FromSeconds(10L);

    /// <summary>
    /// How long a player may send nothing before being removed. If the connection is dead, the network transport notices that
    /// earlier. But a game can also hang while its connection is alive.
    /// </summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(65L);

    /// <summary>
    /// How many sealed ticks are kept. A client that is back within `Patience` gets all ticks that it has missed, and has
    /// half a minute more to play them.
    /// </summary>
    const int TicksKept = 95 * Frame.TicksPerSecond;

    /// <summary>
    /// How long a silent player's last input is repeated, since a player with a bad connection may still be steering.
    /// After that, the hero stands still.
    /// </summary>
    static readonly TimeSpan Momentum = TimeSpan.FromSeconds(1L);

    /// <summary>
    /// The maximum time for which one update counts. If the relay itself was held up, it received nothing meanwhile. That must not
    /// count as silence of the players, and the match has stood still too.
    /// </summary>
    static readonly TimeSpan LongestRound = TimeSpan.FromMilliseconds(250L);

    readonly SealerSeat[] _seats;
    readonly byte _readyCommand;
    readonly TickLog _log;
    TimeSpan _now, _startedAt, _listened;
    int _sentTick;

    /// <summary>Whether a player is gone and no sealed tick says so yet.</summary>
    bool _owesTick;

    /// <summary>Whether the clients' checksums differ and the referee's isn't known yet.</summary>
    bool _isUndecided;

    /// <summary>
    /// `seats` begins with the master. `readyCommand` is the number on the wire of the command with which a client says that it
    /// has loaded the match.
    /// </summary>
    public TickSealer(IEnumerable<(int ActorId, PacketSender Send)> seats, byte readyCommand)
    {
        _seats = [.. seats.Select((seat, number) => new SealerSeat(number, seat.ActorId, seat.Send))];
        ArgumentOutOfRangeException.ThrowIfGreaterThan(_seats.Length, TickLog.MaxSeats, nameof(seats));
        _readyCommand = readyCommand;
        Present = _seats.Length;
        _log = new TickLog(_seats.Length, TicksKept);
    }

    public bool HasStarted { get; private set; }

    /// <summary>The newest sealed tick.</summary>
    public int Tick => _log.Newest;

    /// <summary>The number of players who have not left.</summary>
    public int Present { get; private set; }

    /// <summary>The hash of the match's settings and content. Null before the start.</summary>
    public ulong? Hash { get; private set; }

    /// <summary>Stores everything that is sealed, for the referee. Null if there is none.</summary>
    public SealedRecord? Record { get; init; }

    /// <summary>
    /// Replaces a message before it is passed on, if the relay knows better. It is given the sender's seat, the body, and whether
    /// this is a command. Returns the new body, or null to drop the message.
    /// </summary>
    public Func<int, byte[], bool, byte[]?> Rewrite { get; init; } = (_, body, _) => body;

    /// <summary>Raised when a player has left or was removed, and can't come back.</summary>
    public event Action<int, MatchEnd>? Removed;

    /// <summary>The tick that is due according to the clock.</summary>
    int DueTick => (int)((_listened - _startedAt).Ticks * Frame.TicksPerSecond / TimeSpan.TicksPerSecond);

    bool HaveAllGreeted => Array.TrueForAll(_seats, static seat => seat.Hello is not null || !seat.IsPresent);

    /// <summary>
    /// Whether it is clear which match is played. If players have set up different ones, the start waits until the referee says
    /// which is right, however long that takes.
    /// </summary>
    bool IsMatchKnown => Record is not { Fingerprint: null, IsClosed: false }
        || _seats.Where(seat => seat is { IsPresent: true, Hello: not null }).Select(seat => seat.Hello).Distinct().Count() < 2;

    public bool IsPresent(int seat) => _seats[seat].IsPresent;

    /// <summary>
    /// Returns how long nothing has been received from a player. Zero before the start and for a player who is
    /// alone, because the match waits then.
    /// </summary>
    public TimeSpan SilenceOf(int seat) => HasStarted && Present > 1 && IsPresent(seat) ? _listened - _seats[seat].HeardAt : TimeSpan.Zero;

    /// <summary>Whether the player's game has loaded the match. Before that, it may be too busy to send anything.</summary>
    public bool HasLoaded(int seat) => _seats[seat].IsReady;

    public void Leave(int seat) => Remove(_seats[seat], MatchEnd.Left);

    public void Receive(int seat, ReadOnlySpan<byte> packet, bool isReliable)
    {
        var sender = _seats[seat];
        if (!sender.IsPresent) return;

        try
        {
            if (isReliable) Receive(sender, MatchMessage.Read(packet));
            else if (HasStarted) ReceiveInput(sender, packet);
        }
        catch (WireException)
        {
            Remove(sender, MatchEnd.Misbehaved);
        }
    }

    public void Update(TimeSpan elapsed)
    {
        _now += elapsed;
        _listened += elapsed < LongestRound ? elapsed : LongestRound;
        if (!HasStarted && (HaveAllGreeted || _listened >= StartPatience) && IsMatchKnown) Start();
        if (!HasStarted) return;

        if (_isUndecided) CompareChecksums();

        // The tick that says who has left is sealed even if nobody goes on. Otherwise the match would never learn who left last.
        if (_owesTick) SealUpTo(Tick + 1);
        if (Present < 2) return;

        SealUpTo(DueTick);
        if (Tick - _sentTick < TicksPerPacket) return;

        foreach (var seat in _seats)
        {
            if (Present > 1 && Lapse(seat) is { } lapse) Remove(seat, lapse);
            if (seat.IsPresent) SendTicks(seat);
        }

        _sentTick = Tick;
    }

    /// <summary>
    /// Starts the match for the clients that have set up the right one. That is the referee's match. If no client has that one, for
    /// example because the referee runs another build, it is the master's. Players who have left count only if all have.
    /// </summary>
    void Start()
    {
        var truth = Record?.Fingerprint;
        var greeted = _seats.Where(seat => seat.Hello is not null && (seat.IsPresent || Present == 0)).ToList();
        Hash = greeted.Exists(seat => seat.Hello == truth) ? truth : greeted.FirstOrDefault()?.Hello;
        foreach (var seat in _seats)
        {
            if (seat.Hello is null) Remove(seat, MatchEnd.TooLate);
            else if (seat.Hello != Hash) Remove(seat, MatchEnd.OtherContent);
            if (seat.IsPresent) new MatchMessage(MatchMessageKind.Start, seat.Number).SendTo(seat.Send);
            seat.HeardAt = _listened;
        }

        HasStarted = true;
        _startedAt = _listened;
    }

    void ReceiveInput(SealerSeat sender, ReadOnlySpan<byte> bytes)
    {
        // A player who is alone sets the pace, so the limit allows for the time that has passed in the match as well as for real time.
        var now = Present == 1 ? _now + Frame.TimeOf(Tick) : _now;
        if (!sender.Packets.TryTake(now))
        {
            if (Present > 1 && !sender.Excess.TryTake(now)) Remove(sender, MatchEnd.Misbehaved);
            return;
        }

        Span<uint> inputs = stackalloc uint[InputPacket.MaxCount];
        sender.Take(InputPacket.Read(bytes, inputs), inputs, Tick, _listened);
        if (Present > 1) return;

        SealUpTo(Math.Min(DueTick + LeadAlone, Math.Min(sender.NewestInputTick, sender.Received + TicksKept - 1)));
        SendTicks(sender);
    }

    void Receive(SealerSeat sender, MatchMessage message)
    {
        switch (message.Kind)
        {
            case MatchMessageKind.Hello when sender.Hello is null && message.Number >= _seats.Length && message.Number <= TickLog.MaxSeats:
                sender.Hello = message.Hash;
                break;
            case MatchMessageKind.Command or MatchMessageKind.PlayerData when HasStarted:
                PassOn(sender, message);
                break;
            case MatchMessageKind.Checksum when ++sender.ChecksumsSent * RelayLink.ChecksumInterval <= Tick:
                sender.Checksums.Enqueue(message.Hash);
                CompareChecksums();
                break;
            default:
                throw new WireException("A message comes out of turn.");
        }
    }

    /// <summary>
    /// Sends a message to all players at once, the sender included. It belongs to the sender's next tick that has no message yet.
    /// </summary>
    void PassOn(SealerSeat sender, MatchMessage message)
    {
        var body = message.Body;
        sender.MessageBytes += body.Length;
        var matchTime = Frame.TimeOf(Math.Max(Tick, sender.NewestInputTick));
        if (body.Length > MaxMessageSize || sender.MessageBytes > MaxBytesAMatch || !sender.Messages.TryTake(matchTime))
            throw new WireException("A client sends too many messages.");

        bool isCommand = message.Kind == MatchMessageKind.Command;
        if (Rewrite(sender.Number, body.ToArray(), isCommand) is not { } rewritten) return;

        body = rewritten;
        if (isCommand) sender.IsReady |= body is [var number, ..] && number == _readyCommand;
        else if (body.Length >= sizeof(int)) body = PlayerData.Encode(body[..^sizeof(int)], sender.ActorId);

        sender.MessagesWaiting++;
        Record?.AddMessage(sender.Number, body, isCommand);
        foreach (var seat in _seats)
        {
            if (seat.IsPresent) new MatchMessage(message.Kind, sender.Number, body).SendTo(seat.Send);
        }
    }

    void CompareChecksums()
    {
        while (Present > 0 && Array.TrueForAll(_seats, static seat => !seat.IsPresent || seat.Checksums.Count > 0))
        {
            var votes = _seats.Where(seat => seat.IsPresent).Select(seat => (Seat: seat, Checksum: seat.Checksums.Peek())).ToArray();
            var commonest = votes.CountBy(vote => vote.Checksum).MaxBy(count => count.Value);

            // A client may send a false checksum to escape from a match that is lost, or to have another player removed. The
            // referee knows the right one, or will in a moment.
            var right = commonest.Value == votes.Length ? commonest.Key : Record?.NextTestimony();
            _isUndecided = right is null && Record is { IsClosed: false };
            if (_isUndecided) return;

            if (2 * commonest.Value > votes.Length) right ??= commonest.Key;
            if (right is { } agreed) Record?.Agree(agreed);
            foreach (var (seat, checksum) in votes)
            {
                seat.Checksums.Dequeue();
                if (right is null) Remove(seat, MatchEnd.Void);
                else if (checksum != right) Remove(seat, MatchEnd.Diverged);
            }
        }
    }

    void SealUpTo(int last)
    {
        Span<SealedTurn> turns = stackalloc SealedTurn[_seats.Length];
        while (Tick < last)
        {
            _owesTick = false;
            foreach (var seat in _seats)
            {
                if (SilenceOf(seat.Number) > Momentum) seat.Rest();
                turns[seat.Number] = seat.Seal(Tick + 1);
            }

            _log.Add(turns);
            Record?.Add(turns);
        }
    }

    MatchEnd? Lapse(SealerSeat seat)
    {
        int checkedTick = seat.ChecksumsSent * RelayLink.ChecksumInterval;
        if (_listened - seat.HeardAt > Patience || Tick - Math.Min(seat.Received, checkedTick) >= TicksKept) return MatchEnd.Silent;
        return !seat.IsReady && Tick >= ReadyByTick ? MatchEnd.NeverReady : null;
    }

    /// <summary>Sends sealed ticks to a client: the newest few if it keeps up, otherwise from the first one that it lacks.</summary>
    void SendTicks(SealerSeat seat)
    {
        if (seat.HasGap && Tick - seat.Received > TicksPacket.MaxCount)
        {
            for (int packets = 0; packets < PacketsToCatchUp; packets++) seat.Offered = SendTicks(seat, seat.NextMissing(_listened));
            return;
        }

        int first = seat.Received + 1;
        if (Present > 1 && !seat.HasGap) first = Math.Max(first, Math.Min(Tick - TicksPacket.UsualCount, _sentTick) + 1);
        SendTicks(seat, first);
    }

    /// <summary>Sends one packet of ticks, starting with `first`. Returns the last tick that fitted into it.</summary>
    int SendTicks(SealerSeat seat, int first)
    {
        var packet = new TicksPacket(first, Math.Min(Tick - first + 1, TicksPacket.MaxCount), seat.Slack);
        if (packet.Count > 0) seat.Send(packet.Write(_log, stackalloc byte[TicksPacket.MaxSize]), isReliable: false);
        return packet.LastTick;
    }

    void Remove(SealerSeat seat, MatchEnd cause)
    {
        if (!seat.IsPresent) return;

        seat.End = cause;
        Present--;
        _owesTick = true;
        if (cause != MatchEnd.Left) new MatchMessage(MatchMessageKind.End, (int)cause).SendTo(seat.Send);
        Removed?.Invoke(seat.Number, cause);
    }
}
