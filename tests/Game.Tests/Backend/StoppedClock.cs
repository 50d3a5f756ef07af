namespace Gorvash.Game.Tests.Backend;

/// <summary>Moves only when a test moves it.</summary>
sealed class StoppedClock : TimeProvider
{
    public DateTimeOffset Now { get; set; }

    public override DateTimeOffset GetUtcNow() => Now;
}
