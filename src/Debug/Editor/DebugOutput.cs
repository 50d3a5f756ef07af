using System.Collections.Concurrent;

namespace Gorvash.Debug;

/// <summary>The messages of the debug tools. They go to the log, and the editor shows the latest ones, whatever the log's level.</summary>
sealed class DebugOutput
{
    const int MostLines = 120, LongestLine = 1500;

    readonly ConcurrentQueue<(LogLevel Level, string Line)> _heard = new();
    readonly List<(LogLevel Level, string Line)> _lines = [];

    public IReadOnlyList<(LogLevel Level, string Line)> Lines => _lines;

    /// <summary>How many lines there have been in all.</summary>
    public int Written { get; private set; }

    public void Info(string line) => _heard.Enqueue((LogLevel.Info, line));

    public void Error(string line) => _heard.Enqueue((LogLevel.Error, line));

    /// <summary>Runs an operation and reports its errors. Also shows what the game logs meanwhile, often why nothing happened.</summary>
    public void Run(string name, Action operation)
    {
        using var capture = Log.Capture((level, line) => _heard.Enqueue((level, line)), LogLevel.Info);
        try
        {
            Info($"> {name}");
            operation();
        }
        catch (Exception error)
        {
            Error($"{name} failed: {error}");
        }
    }

    /// <summary>Moves new messages to the log and to `Lines`. Called once for each picture.</summary>
    public void Flush()
    {
        while (_heard.TryDequeue(out var entry))
        {
            Log.Write(entry.Level, entry.Line);
            _lines.Add(entry.Line.Length > LongestLine ? entry with { Line = entry.Line[..LongestLine] + "…" } : entry);
            Written++;
        }

        if (_lines.Count > MostLines) _lines.RemoveRange(0, _lines.Count - MostLines);
    }

    public void Clear() => _lines.Clear();
}
