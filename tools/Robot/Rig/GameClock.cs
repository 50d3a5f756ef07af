namespace Gorvash.Robot;

/// The one clock of the server and all clients. It moves only when the robot moves it.
sealed class GameClock : TimeProvider
{
    /// Today, but always at noon: a short run must not meet midnight by chance.
    readonly DateTimeOffset _start = new DateTimeOffset(DateTime.UtcNow.Date).AddHours(12);

    long _played, _skipped;

    /// Without what was skipped.
    public TimeSpan Played => new(Interlocked.Read(ref _played));

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => _start + Played + new TimeSpan(Interlocked.Read(ref _skipped));

    public override long GetTimestamp() => Played.Ticks;

    public void Advance(TimeSpan time) => Interlocked.Add(ref _played, time.Ticks);

    /// Turns the calendar on. Stopwatches don't notice.
    public void Skip(TimeSpan time) => Interlocked.Add(ref _skipped, time.Ticks);

    /// Goes as this one does, with an earlier date.
    public TimeProvider Behind(TimeSpan time) => new Late(this, time);

    sealed class Late(GameClock clock, TimeSpan behind) : TimeProvider
    {
        public override long TimestampFrequency => clock.TimestampFrequency;

        public override DateTimeOffset GetUtcNow() => clock.GetUtcNow() - behind;

        public override long GetTimestamp() => clock.GetTimestamp();
    }
}
