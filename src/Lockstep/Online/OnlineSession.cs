namespace Gorvash.Lockstep;

/// <summary>
/// A match that is played through a relay, which sets the clock and decides the content of each tick. The local player's input
/// takes effect at once. Commands and player data do so only when they are confirmed, because the relay chooses their tick.
/// </summary>
public sealed class OnlineSession : Session
{
    /// <summary>The maximum number of ticks in one update, so that catching up is spread over several pictures.</summary>
    const int MaxCatchUp = 120;

    readonly int _seat;
    readonly RelayLink _link;
    readonly Pace _pace = new();
    uint _input;
    bool _isDisposed;

    // Well below the relay's own limit, since after an outage the relay receives many messages at once.
    Allowance _messages = new(perSecond: 8, burst: 20);

    /// <summary>
    /// The first `seats` player slots belong to the people in the room, the others to bots. `hash` is the hash of
    /// the match's settings and content.
    /// </summary>
    public OnlineSession(FrameContext context, int seat, int seats, ulong hash, PacketSender send) : base(context, [seat])
    {
        _seat = seat;
        _link = new RelayLink(seat, seats, send);
        _link.SlackReported += _pace.Report;
        TickVerified += ShareChecksum;
        Record = new MatchRecord(seats);
        _link.Greet(context.PlayerCount, hash);
    }

    public Func<TimeSpan> RoundTrip { get; init; } = () => TimeSpan.Zero;

    /// <summary>Whether the relay has started the match. No tick runs before that.</summary>
    public bool HasStarted => _link.HasStarted;

    /// <summary>Why the match has ended, or null while it goes on. No tick runs after the end.</summary>
    public MatchEnd? End { get; private set; }

    /// <summary>The confirmed ticks so far, from which the match can be played again.</summary>
    public MatchRecord Record { get; }

    /// <summary>Raised when the match has ended early. The frames can still be read.</summary>
    public event Action<MatchEnd>? Ended;

    public void Receive(ReadOnlySpan<byte> packet, bool isReliable)
    {
        if (End is not null || _isDisposed) return;

        try
        {
            _link.Receive(packet, isReliable);
        }
        catch (WireException failure)
        {
            Log.Warn($"#Session# Dropped a packet of the relay: {failure.Message}");
        }

        if (_link.End is { } cause) Finish(cause);
    }

    public override void Update(TimeSpan elapsed)
    {
        if (!HasStarted || End is not null) return;

        try
        {
            Step(TicksToPlay(elapsed));
        }
        catch (Exception failure) when (IsInTick)
        {
            Log.Error($"#Session# A rule failed after verified tick {Verified.Number}, which ends the match: {failure}");
            Finish(MatchEnd.Failed);
        }

        if (End is null && !_isDisposed) _link.Update(elapsed);
    }

    public override void Dispose()
    {
        _isDisposed = true;
        base.Dispose();
    }

    protected override Turn Play(int tick, PlayerRef player)
    {
        // Only a tick that isn't sealed yet can take new input. A press that is polled for any other would be lost.
        if (tick > _link.SealedTick) _input = PollInput(player) & InputPacket.InputMask;
        _link.Play(_input);

        if (HasMessageWaiting(player) && _messages.TryTake(Frame.TimeOf(tick)) && TakeTurn(player, 0) is { Message: { } message } turn)
            _link.SendMessage(message, turn.IsCommand);
        return new Turn(true, _input);
    }

    protected override bool TryConfirm(int tick, Span<Turn> turns)
    {
        if (!_link.TryTake(tick, turns)) return false;

        Record.Add(turns);
        return true;
    }

    /// <summary>Returns a provisional id. The relay replaces it with the real one.</summary>
    protected override int ActorIdOf(PlayerRef player) => _seat + 1;

    int TicksToPlay(TimeSpan elapsed)
    {
        if (_link.IsAlone)
            return (int)Math.Max(Math.Min(TakeDueTicks(elapsed), MaxTicksPerUpdate), Math.Min(_link.SealedTick - LocalTick, MaxCatchUp));

        long due = TakeDueTicks(_pace.Stretch(elapsed));
        bool wasHitch = due > MaxTicksPerUpdate;
        var roundTrip = RoundTrip();
        long target = _link.SealedTick + roundTrip.Ticks * Frame.TicksPerSecond / TimeSpan.TicksPerSecond + Pace.JumpSlack;
        if (wasHitch || LocalTick + due <= _link.SealedTick || _pace.IsFarBehind)
        {
            // A hitch may have begun before the match did, so its length says nothing of how far the others have come.
            due = Math.Max(wasHitch ? 0 : due, target - LocalTick);
            _pace.Jumped(roundTrip);
        }
        else if (_pace.IsFarAhead) _pace.Rest(Frame.TimeOf((int)Math.Max(0, LocalTick - target)), roundTrip);

        return (int)Math.Min(due, MaxCatchUp);
    }

    void ShareChecksum(Frame frame)
    {
        if (frame.Number % RelayLink.ChecksumInterval != 0) return;

        Record.Checksums.Add(frame.Checksum());
        _link.SendChecksum(Record.Checksums[^1]);
    }

    void Finish(MatchEnd cause)
    {
        End = cause;
        Ended?.Invoke(cause);
    }
}
