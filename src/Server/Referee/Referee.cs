using System.Collections.Concurrent;

namespace Gorvash.Server;

/// <summary>Plays every match along, behind the clients, from what the relay has sealed. So it knows how each has ended, whatever they say.</summary>
sealed class Referee(RoomLedger rooms, GorvashGameStaticModel game, TimeProvider clock, ILogger log)
{
    /// <summary>Long enough for one match's memory to be worth fetching. A server that is killed loses at most the verdicts of so long.</summary>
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

        /// <summary>Since the last new tick. Counted in turns, as the server's computer may have slept, and its players may still be loading.</summary>
        public TimeSpan Waited { get; set; }
    }

    /// <summary>Gives each match its turn that is due. For one thread.</summary>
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

    /// <summary>Plays a match up to now, so that a player who is done needn't wait for its next turn. For any thread, but not within a transaction.</summary>
    public void CatchUp(RoomRecord room)
    {
        if (_matches.TryGetValue(room, out var progress)) progress.Match.CatchUp();
    }

    /// <summary>The last word on all matches, since there will be no next turn.</summary>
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
            // Somebody who is alone may pause for as long as they like. But a match that nobody has come to won't begin any more.
            if (tick == 0) progress.Match.Close();
            else progress.Match.Rest();
        }

        progress.Tick = tick;
        progress.NextTurn = now + Turn;
    }
}
