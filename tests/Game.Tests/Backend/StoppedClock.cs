namespace Gorvash.Game.Tests.Backend;

/// Moves only when a test moves it.
sealed class StoppedClock : TimeProvider
{
    public DateTimeOffset Now { get; set; }

    public override DateTimeOffset GetUtcNow() => Now;
}
