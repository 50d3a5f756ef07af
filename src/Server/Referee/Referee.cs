using System.Collections.Concurrent;

namespace Gorvash.Server;

/// <summary>
/// Simulates every match, slightly behind the clients, from what the relay has sealed. So the server knows how each match ended,
/// whatever the clients say.
/// </summary>
sealed class Referee(RoomLedger rooms, GorvashGameStaticModel game, TimeProvider clock, ILogger log)
{
    /// <summary>
    /// The time between two turns of a match. It is long enough to be worth loading the match's memory into the processor's cache. If the
    /// server is killed, only the verdicts of this time are lost.
    /// </summary>
    static readonly TimeSpan Turn = TimeSpan.FromMilliseconds(800);

    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// <summary>Slow to load, and not needed before the first match.</summary>
    readonly Lazy<MatchContent> _content = new(() => MatchContent.BuiltIn.With(game));

    readonly ConcurrentDictionary<RoomRecord, Progress> _matches = [];

    sealed class Progress(MatchCase match)
    {
        public MatchCase Match => match;
        public int Tick { get; set; }
        public TimeSpan NextTurn { get; set; }

        /// <summary>
        /// The time since the last new tick. It is counted in turns, not measured: after the server's computer has slept, the players may
        /// still be loading the match.
        /// </summary>
        public TimeSpan Waited { get; set; }
    }

    /// <summary>Gives each match a turn if one is due. Always call it from the same thread.</summary>
    public void Update()
    {
        var now = clock.GetElapsedTime(0);
        while (rooms.Begun.TryDequeue(out var begun))
        {
            var match = new MatchCase(begun, begun.Match!, rooms, _content, log);
            _matches[begun] = new Progress(match);
            match.CatchUp();
        }

        foreach (var (room, progress) in _matches)
        {
            if (progress.NextTurn <= now) Follow(progress, now);
            if (progress.Match.IsClosed) _matches.TryRemove(room, out _);
        }
    }

    /// <summary>
    /// Plays a match up to now, so that a player who has finished needn't wait for the match's next turn. Can be called from any thread,
    /// but not within a transaction.
    /// </summary>
    public void CatchUp(RoomRecord room)
    {
        if (_matches.TryGetValue(room, out var progress)) progress.Match.CatchUp();
    }

    /// <summary>Plays all matches up to now and closes them, since there will be no next turn. Called when the server stops.</summary>
    public void Finish()
    {
        Update();
        foreach (var progress in _matches.Values)
        {
            progress.Match.CatchUp();
            progress.Match.Close();
        }
    }

    static void Follow(Progress progress, TimeSpan now)
    {
        var tick = progress.Match.Live.Record.Tick;
        if (tick > progress.Tick)
        {
            progress.Match.CatchUp();
            progress.Waited = TimeSpan.Zero;
        }
        else if ((progress.Waited += Turn) > Patience)
        {
            // A player who is alone may pause for as long as they like. But a match that is still at tick 0 won't begin any more. Nor will
            // one that all players have left before they set it up.
            if (tick == 0 || progress.Match.Live.Hash is null) progress.Match.Close();
            else progress.Match.Rest();
        }

        progress.Tick = tick;
        progress.NextTurn = now + Turn;
    }
}
