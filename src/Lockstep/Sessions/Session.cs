namespace Gorvash.Lockstep;

/// <summary>
/// Runs a match for one client. The input of local players takes effect at once, on a predicted frame. The verified frame follows
/// as the turns of all players are confirmed. If a prediction was wrong, prediction starts again from the verified frame.
///
/// Subclasses decide how turns are exchanged: `LocalSession` keeps them in this process,
/// `OnlineSession` sends them through a relay.
/// </summary>
public abstract class Session : IDisposable
{
    /// <summary>The maximum number of ticks to predict. Beyond that, the match waits for the other clients.</summary>
    public const int MaxPrediction = EventHub.Horizon - 4;

    /// <summary>The maximum number of ticks in one update. After a longer hitch the match loses time instead of jumping ahead.</summary>
    protected const int MaxTicksPerUpdate = 10;

    readonly PlayerRef[] _localPlayers;
    readonly Queue<byte[]>[] _commands;
    readonly byte[]?[] _playerData;
    readonly Turn[] _turns;
    readonly PlayerTick[] _confirmed, _guessed;
    readonly PlayerTick[,] _ownByTick, _guessedByTick;
    readonly Frame _ahead;

    /// <summary>Whether a turn that was confirmed since the last step began differs from its prediction.</summary>
    bool _wasWrong;

    // The time for which no tick has run yet. Its unit is 1/TicksPerSecond of a `TimeSpan` tick, so that nothing is lost to rounding.
    long _timeOwed;

    protected Session(FrameContext context, IEnumerable<PlayerRef> localPlayers)
    {
        Context = context;
        _localPlayers = [.. localPlayers];
        int slots = context.PlayerCount;
        _commands = [.. Enumerable.Range(0, slots).Select(_ => new Queue<byte[]>())];
        _playerData = new byte[]?[slots];
        _turns = new Turn[slots];
        _confirmed = new PlayerTick[slots];
        _guessed = new PlayerTick[slots];
        _ownByTick = new PlayerTick[EventHub.Horizon, slots];
        _guessedByTick = new PlayerTick[EventHub.Horizon, slots];

        Verified = new Frame(context);
        _ahead = new Frame(context);
        PreviousPredicted = new Frame(context);
        Verified.Initialize();
        Predicted = Verified;
        PreviousPredicted.CopyFrom(Verified);
    }

    public FrameContext Context { get; }
    public IReadOnlyList<PlayerRef> LocalPlayers => _localPlayers;
    public EventHub Events => Context.Events;

    /// <summary>The last tick whose input is all confirmed.</summary>
    public Frame Verified { get; }

    /// <summary>
    /// The current frame: the verified one, advanced to the latest local input. It is the same object as `Verified` if
    /// that input is confirmed already.
    /// </summary>
    public Frame Predicted { get; private set; }

    /// <summary>The frame one tick before `Predicted`, from the same prediction. It is up to date only if `IsWatched` is set.</summary>
    public Frame PreviousPredicted { get; }

    /// <summary>
    /// Whether `PreviousPredicted` is needed, to show moments between two ticks. It is off by default, because copying the frame
    /// takes a tenth of the time of a tick.
    /// </summary>
    public bool IsWatched { get; set; }

    /// <summary>
    /// How far the clock has moved towards the next tick, from 0 to 1. What is shown lies that far between
    /// `PreviousPredicted` and `Predicted`.
    /// </summary>
    public FP Alpha => FP.FromRaw((_timeOwed << 16) / TimeSpan.TicksPerSecond);

    /// <summary>Ticks that were predicted once more, after a confirmation.</summary>
    public long TicksRerun { get; private set; }

    /// <summary>Asked for each local player's input, once a tick.</summary>
    public Func<PlayerRef, uint> PollInput { get; set; } = _ => 0;

    /// <summary>
    /// Predicts the input of a remote player from the last confirmed one. By default it stays the same, as it usually does.
    /// </summary>
    public Func<uint, uint> Guess { get; set; } = last => last;

    /// <summary>After each verified tick, before its events are delivered.</summary>
    public event Action<Frame>? TickVerified;

    /// <summary>
    /// Raised after each tick, verified or predicted. Views use it to notice things that exist too briefly to be in any picture.
    /// </summary>
    public event Action<Frame>? TickPlayed;

    /// <summary>
    /// Raised after the ticks of an update, and before their events are delivered. The frames are then as they will be shown.
    /// </summary>
    public event Action? Simulated;

    /// <summary>The newest tick that the local players have played.</summary>
    protected int LocalTick { get; private set; }

    /// <summary>Whether a tick is running. It stays true if a rule throws an exception, which leaves the frame half changed.</summary>
    protected bool IsInTick { get; private set; }

    bool MayPlay => LocalTick - Verified.Number < MaxPrediction;

    /// <summary>Queues a command; one goes out with each tick.</summary>
    public void SendCommand(PlayerRef player, Command command) => SendCommand(player, Context.Commands.Encode(command));

    public void SendCommand(PlayerRef player, byte[] encoded) => _commands[Own(player)].Enqueue(encoded);

    /// <summary>Goes out with the next tick, ahead of any command.</summary>
    public void SendPlayerData(PlayerRef player, byte[] record) => _playerData[Own(player)] = PlayerData.Encode(record, ActorIdOf(player));

    /// <summary>Runs the ticks that are due after this much more time.</summary>
    public virtual void Update(TimeSpan elapsed) => Step((int)Math.Min(TakeDueTicks(elapsed), MaxTicksPerUpdate));

    /// <summary>
    /// Runs this many ticks, whatever the clock says, and delivers their events. Runs fewer if it has to wait for other clients.
    /// </summary>
    public void Step(int ticks = 1)
    {
        bool hasMoved = false;
        _wasWrong = false;
        do
        {
            for (; ticks > 0 && MayPlay; ticks--) PlayOwnTurns(++LocalTick);
            hasMoved |= Verify();
        } while (ticks > 0 && MayPlay);

        if (hasMoved && !IsPredictionRight())
        {
            TicksRerun += Math.Max(Predicted.Number - Verified.Number, 0);
            Predicted = Verified;
        }

        Predict();
        Simulated?.Invoke();
        Events.Dispatch();
    }

    /// <summary>
    /// Replaces the verified frame with a saved one, and continues from there. If the snapshot's tick is between the
    /// verified and the latest local tick, local turns that are not confirmed yet stay valid. Otherwise the local players
    /// continue from the snapshot's tick.
    /// </summary>
    public void Restore(ReadOnlySpan<byte> snapshot)
    {
        var loaded = PreviousPredicted;
        loaded.Load(snapshot);
        if (loaded.Number < Verified.Number || loaded.Number > LocalTick) LocalTick = loaded.Number;
        for (int slot = 0; slot < _confirmed.Length; slot++)
            _confirmed[slot] = _confirmed[slot] with { IsConnected = loaded.IsConnected(slot) };
        Events.KeepPredicted(loaded.Number + 1, LocalTick);

        Verified.CopyFrom(loaded);
        Predicted = Verified;
        Predict();
    }

    public virtual void Dispose()
    {
        Verified.Dispose();
        _ahead.Dispose();
        PreviousPredicted.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>Sends a local player's turn, and returns the part of it that is to be predicted.</summary>
    protected abstract Turn Play(int tick, PlayerRef player);

    /// <summary>Fills in the turns of all slots for a tick. Returns false if they aren't final yet. Ticks are requested in order.</summary>
    protected abstract bool TryConfirm(int tick, Span<Turn> turns);

    protected abstract int ActorIdOf(PlayerRef player);

    /// <summary>Whether this client may send for a slot.</summary>
    protected virtual bool SpeaksFor(PlayerRef player) => _localPlayers.Contains(player);

    /// <summary>Advances the clock, and returns how many ticks are due.</summary>
    protected long TakeDueTicks(TimeSpan elapsed)
    {
        _timeOwed += Math.Max(elapsed.Ticks, 0) * Frame.TicksPerSecond;
        (long due, _timeOwed) = Math.DivRem(_timeOwed, TimeSpan.TicksPerSecond);
        return due;
    }

    protected bool HasMessageWaiting(PlayerRef player) => _playerData[player] is not null || _commands[player].Count > 0;

    /// <summary>Returns a player's turn with this input and the next waiting message, which it takes from the queue.</summary>
    protected Turn TakeTurn(PlayerRef player, uint input)
    {
        if (_playerData[player] is not { } data)
            return new Turn(true, input, _commands[player].TryDequeue(out var command) ? command : null, IsCommand: true);
        _playerData[player] = null;
        return new Turn(true, input, data);
    }

    void PlayOwnTurns(int tick)
    {
        foreach (var player in _localPlayers)
            _ownByTick[tick % EventHub.Horizon, player] = Decode(Play(tick, player), player, tick, complain: false);
    }

    /// <summary>
    /// Runs the verified frame as far as turns are confirmed. Returns whether any tick ran. A listener may restore a snapshot
    /// meanwhile, so the next tick is always taken from the frame.
    /// </summary>
    bool Verify()
    {
        bool hasMoved = false;
        while (Verified.Number < LocalTick)
        {
            int tick = Verified.Number + 1;
            if (!TryConfirm(tick, _turns)) break;

            hasMoved = true;
            for (int slot = 0; slot < _turns.Length; slot++) _confirmed[slot] = Decode(_turns[slot], slot, tick, complain: true);
            _wasWrong |= !WasGuessed(tick, _confirmed);
            if (IsWatched && tick == LocalTick) PreviousPredicted.CopyFrom(Verified);
            Advance(Verified, _confirmed);
            TickVerified?.Invoke(Verified);
            TickPlayed?.Invoke(Verified);
        }

        return hasMoved;
    }

    void Predict()
    {
        for (int tick = Predicted.Number + 1; tick <= LocalTick; tick++)
        {
            GuessTurns(tick);
            for (int slot = 0; slot < _guessed.Length; slot++) _guessedByTick[tick % EventHub.Horizon, slot] = _guessed[slot];
            if (IsWatched && tick == LocalTick) PreviousPredicted.CopyFrom(Predicted);
            if (Predicted == Verified)
            {
                _ahead.CopyFrom(Verified);
                Predicted = _ahead;
            }

            Advance(Predicted, _guessed);
            TickPlayed?.Invoke(Predicted);
        }
    }

    void GuessTurns(int tick)
    {
        for (int slot = 0; slot < _guessed.Length; slot++)
            _guessed[slot] = new PlayerTick(_confirmed[slot].IsConnected, Guess(_confirmed[slot].Input));
        foreach (var player in _localPlayers) _guessed[player] = _ownByTick[tick % EventHub.Horizon, player];
    }

    /// <summary>Whether starting over from the verified frame would give the same predicted one.</summary>
    bool IsPredictionRight()
    {
        if (_wasWrong || Predicted.IsIncomplete || Predicted.Number <= Verified.Number) return false;

        for (int tick = Verified.Number + 1; tick <= Predicted.Number; tick++)
        {
            GuessTurns(tick);
            if (!WasGuessed(tick, _guessed)) return false;
        }

        return true;
    }

    bool WasGuessed(int tick, PlayerTick[] input)
    {
        for (int slot = 0; slot < input.Length; slot++)
        {
            if (input[slot] != _guessedByTick[tick % EventHub.Horizon, slot]) return false;
        }

        return true;
    }

    void Advance(Frame frame, PlayerTick[] input)
    {
        IsInTick = true;
        frame.Advance(input, verified: frame == Verified);
        IsInTick = false;
    }

    PlayerTick Decode(Turn turn, PlayerRef sender, int tick, bool complain)
    {
        var decoded = turn.Decode(Context, out var failure);
        var kind = turn.IsCommand ? "command" : "data";
        if (failure != null && complain) Log.Warn($"#Session# Refused the {kind} of player {sender} at tick {tick}: {failure.Message}");
        return decoded;
    }

    int Own(PlayerRef player) =>
        SpeaksFor(player) ? player : throw new ArgumentException($"This client doesn't play slot {player}.", nameof(player));
}

/// <summary>
/// What a player contributes to one tick, as it is sent: the input, and sometimes a message, which is
/// a command or the player's data.
/// </summary>
public readonly record struct Turn(bool IsConnected, uint Input = 0, byte[]? Message = null, bool IsCommand = false)
{
    /// <summary>
    /// Decodes the turn, without its message if that is invalid. This is safe, because every client gets the same
    /// bytes and drops the same messages.
    /// </summary>
    internal PlayerTick Decode(FrameContext context, out WireException? failure)
    {
        failure = null;
        if (!IsConnected) return default;

        var plain = new PlayerTick(true, Input);
        if (Message is not { Length: > 0 }) return plain;

        try
        {
            return IsCommand
                ? plain with { Command = context.Commands.Decode(Message) }
                : plain with { Data = PlayerData.Decode(context.Rules, Message) };
        }
        catch (WireException refused)
        {
            failure = refused;
            return plain;
        }
    }
}
