namespace Gorvash.Lockstep;

/// <summary>
/// A match that runs in one process. Pilots take the place of remote players: their input is known only when it is confirmed. So
/// with a lag, as much has to be predicted and corrected as online.
/// </summary>
public sealed class LocalSession : Session
{
    readonly IPilot?[] _pilots;
    readonly bool[] _hasLeft;
    readonly Turn[,] _published;

    /// <summary>
    /// Starts a match in which slots with neither a local player nor a pilot stay empty. Each tick is confirmed
    /// `lagTicks` ticks after it was played.
    /// </summary>
    public LocalSession(FrameContext context, IEnumerable<PlayerRef> localPlayers, IEnumerable<IPilot?>? pilots = null, int lagTicks = 0)
        : base(context, localPlayers)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual((uint)lagTicks, (uint)MaxPrediction, nameof(lagTicks));
        LagTicks = lagTicks;
        _pilots = [.. Enumerable.Range(0, context.PlayerCount).Select(slot => pilots?.ElementAtOrDefault(slot))];
        _hasLeft = new bool[context.PlayerCount];
        _published = new Turn[EventHub.Horizon, context.PlayerCount];
    }

    public int LagTicks { get; }

    /// <summary>Removes a player from the match, from the next confirmed tick on.</summary>
    public void Leave(PlayerRef player) => _hasLeft[player] = true;

    protected override Turn Play(int tick, PlayerRef player) =>
        _published[tick % EventHub.Horizon, player] = TakeTurn(player, PollInput(player));

    protected override bool TryConfirm(int tick, Span<Turn> turns)
    {
        if (tick > LocalTick - LagTicks) return false;

        for (int slot = 0; slot < turns.Length; slot++)
        {
            turns[slot] = _hasLeft[slot] ? default
                : _pilots[slot] is { } pilot ? TurnOf(pilot, slot)
                : _published[tick % EventHub.Horizon, slot];
        }

        return true;
    }

    protected override int ActorIdOf(PlayerRef player) => player + 1;

    protected override bool SpeaksFor(PlayerRef player) => base.SpeaksFor(player) || _pilots.ElementAtOrDefault(player) != null;

    Turn TurnOf(IPilot pilot, PlayerRef player)
    {
        if (pilot.Order(Verified, player) is { } command) SendCommand(player, command);
        return TakeTurn(player, pilot.Steer(Verified, player));
    }
}

/// <summary>Plays a slot from outside the match, as a person would: it looks at a frame and answers with input.</summary>
public interface IPilot
{
    /// <summary>Returns the input for the tick after this frame. Must not change the frame.</summary>
    uint Steer(Frame frame, PlayerRef player);

    /// <summary>Returns the command for the tick after this frame, or null.</summary>
    Command? Order(Frame frame, PlayerRef player) => null;
}
