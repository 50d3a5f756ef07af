namespace Gorvash.Game.Tests.Backend;

/// <summary>A clock that moves only when a test sets it.</summary>
sealed class StoppedClock : TimeProvider
{
    public DateTimeOffset Now { get; set; }

    public override DateTimeOffset GetUtcNow() => Now;
}
