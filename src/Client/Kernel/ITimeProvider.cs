namespace Gorvash.Client.Kernel;

/// The only clock that timed rules trust.
public interface ITimeProvider
{
    /// The server's time, in Unix seconds.
    int Time { get; }
}
