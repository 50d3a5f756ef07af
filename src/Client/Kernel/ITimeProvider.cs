namespace Gorvash.Client.Kernel;

/// <summary>The clock for all rules that depend on the time.</summary>
public interface ITimeProvider
{
    /// <summary>The server's time, in Unix seconds.</summary>
    int Time { get; }
}
