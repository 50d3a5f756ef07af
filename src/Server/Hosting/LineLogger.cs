using Level = Microsoft.Extensions.Logging.LogLevel;

namespace Gorvash.Server;

/// Hands every entry over as text, for a program that embeds the server and has a log of its own.
public sealed class LineLogger(Action<Level, string> write) : ILogger
{
    public bool IsEnabled(Level level) => level >= Level.Information;

    public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

    public void Log<TState>(Level level, EventId id, TState state, Exception? error, Func<TState, Exception?, string> format)
    {
        if (IsEnabled(level)) write(level, error is null ? format(state, null) : $"{format(state, error)}: {error}");
    }
}
