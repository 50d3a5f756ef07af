namespace Gorvash.Client.Kernel;

/// <summary>The only clock that timed rules trust.</summary>
public interface ITimeProvider
{
    /// <summary>The server's time, in Unix seconds.</summary>
    int Time { get; }
}
