namespace Gorvash.Robot;

/// <summary>
/// The clock that the server and all clients share. Only `Advance` moves it, and runs everything that is due on the way, in order.
/// </summary>
sealed class GameClock : TimeProvider
{
    /// <summary>Noon, so that a short run doesn't meet midnight.</summary>
    static readonly DateTimeOffset Start = new(2027, 1, 4, 12, 0, 0, TimeSpan.Zero);

    readonly PriorityQueue<Action, (TimeSpan Due, long Order)> _plans = new();
    TimeSpan _skipped;
    long _order;

    /// <summary>Time since the start of the run, without skipped time.</summary>
    public TimeSpan Played { get; private set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Always UTC, so that a run doesn't depend on the computer.</summary>
    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

    public override DateTimeOffset GetUtcNow() => Start + Played + _skipped;

    public override long GetTimestamp() => Played.Ticks;

    public void After(TimeSpan delay, Action work) => _plans.Enqueue(work, (Played + delay, _order++));

    public void Advance(TimeSpan time)
    {
        var end = Played + time;
        while (_plans.TryPeek(out var work, out var place) && place.Due <= end)
        {
            _plans.Dequeue();
            Played = place.Due;
            work();
        }

        Played = end;
    }

    /// <summary>Moves the date forward. Timers and timestamps aren't affected.</summary>
    public void Skip(TimeSpan time) => _skipped += time;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        return timer;
    }

    /// <summary>Returns the clock of one computer. It differs in its date, and while the computer is frozen, its timers wait.</summary>
    public TimeProvider On(Host host) => new Local(this, host);

    sealed class Local(GameClock clock, Host host) : TimeProvider
    {
        public override long TimestampFrequency => clock.TimestampFrequency;

        public override TimeZoneInfo LocalTimeZone => clock.LocalTimeZone;

        public override DateTimeOffset GetUtcNow() => clock.GetUtcNow() - host.ClockBehind;

        public override long GetTimestamp() => clock.GetTimestamp();

        public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
            clock.CreateTimer(_ => host.Take(() => callback(state)), null, dueTime, period);
    }

    sealed class Timer(GameClock clock, Action ring) : ITimer
    {
        /// <summary>Counts the calls of `Change`. Whatever was planned before the last one is ignored.</summary>
        int _changes;

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            var change = ++_changes;
            if (dueTime >= TimeSpan.Zero) clock.After(dueTime, Ring);
            return true;

            void Ring()
            {
                if (change != _changes) return;

                if (period > TimeSpan.Zero) clock.After(period, Ring);
                ring();
            }
        }

        public void Dispose() => _changes++;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
