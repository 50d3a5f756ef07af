namespace Gorvash.Lockstep;

/// <summary>Fills in the turns of a tick. Returns false if that tick isn't available yet. Ticks must be requested in order.</summary>
public delegate bool TurnSource(int tick, Span<Turn> turns);

/// <summary>
/// The referee's copy of an online match. It has no local players: its one frame follows the ticks that the relay has
/// sealed, and nothing is predicted.
/// </summary>
public sealed class RefereeMatch : IDisposable
{
    readonly TurnSource _source;
    readonly Turn[] _turns;
    readonly PlayerTick[] _input;

    public RefereeMatch(FrameContext context, int seats, TurnSource source)
    {
        _source = source;
        _turns = new Turn[seats];
        _input = new PlayerTick[seats];
        Frame = new Frame(context);
        Frame.Initialize();
    }

    public Frame Frame { get; }

    /// <summary>Plays the next tick and delivers its events. False if it isn't sealed yet.</summary>
    public bool Step()
    {
        if (!_source(Frame.Number + 1, _turns)) return false;

        for (int seat = 0; seat < _turns.Length; seat++) _input[seat] = _turns[seat].Decode(Frame.Context, out _);
        Frame.Advance(_input);
        Frame.Context.Events.Dispatch();
        return true;
    }

    public void Dispose() => Frame.Dispose();
}
