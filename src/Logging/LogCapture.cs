using System.Collections.Concurrent;

namespace Gorvash;

/// <summary>The lines that an async flow has logged since it called `Log.Capture`.</summary>
public sealed class LogCapture : IDisposable
{
    readonly ConcurrentQueue<(LogLevel Level, string Line)> _entries = new();
    readonly IDisposable _redirection;

    internal LogCapture(LogLevel least) => _redirection = Log.Capture((level, line) => _entries.Enqueue((level, line)), least);

    public IReadOnlyList<string> Lines => AtLeast(LogLevel.Info);

    /// <summary>Warnings and errors.</summary>
    public IReadOnlyList<string> Problems => AtLeast(LogLevel.Warn);

    public IReadOnlyList<string> Errors => AtLeast(LogLevel.Error);

    public void Dispose() => _redirection.Dispose();

    List<string> AtLeast(LogLevel level) => [.. _entries.Where(entry => entry.Level >= level).Select(entry => entry.Line)];
}
