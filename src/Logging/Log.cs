namespace Gorvash;

public enum LogLevel { Info, Warn, Error }

/// <summary>The one log of match, engine and client. Warnings and errors go to the error stream until a program says otherwise.</summary>
public static class Log
{
    static readonly AsyncLocal<Redirection?> Redirected = new();

    /// <summary>Lowest level that is written to the sink.</summary>
    public static LogLevel Level { get; set; } = LogLevel.Warn;

    /// <summary>Receives all lines that no `Capture` takes.</summary>
    public static Action<LogLevel, string> Sink { get; set; } = (level, line) => Print(Console.Error, $"{level}: {line}");

    /// <summary>If false, nothing is written to the sink. Captures still get their lines.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Whether lines of this level are written anywhere. For callers whose lines are expensive to build.</summary>
    public static bool IsOn(LogLevel level) => Redirected.Value is { } capture ? level >= capture.Level : Enabled && level >= Level;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warn(string line) => Write(LogLevel.Warn, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Error(string line, Exception error) => Write(LogLevel.Error, $"{line}: {error}");

    public static void Write(LogLevel level, string line)
    {
        if (IsOn(level)) (Redirected.Value?.Sink ?? Sink)(level, line);
    }

    /// <summary>
    /// Prints a line for whoever has started the program. If their terminal has been closed since, or if the
    /// stream goes to a file on a full disk, the line is lost and the program goes on.
    /// </summary>
    public static void Print(TextWriter stream, string line)
    {
        try
        {
            stream.WriteLine(line);
        }
        catch (IOException)
        {
            // There is nowhere left to report it.
        }
    }

    /// <summary>
    /// Sends the lines of the calling async flow to `sink`, until disposed.
    /// So matches and tests that run side by side keep their logs apart.
    /// </summary>
    public static IDisposable Capture(Action<LogLevel, string> sink, LogLevel level = LogLevel.Warn) =>
        Redirected.Value = new Redirection(sink, level, Redirected.Value);

    /// <summary>Collects the lines of the calling async flow, until disposed.</summary>
    public static LogCapture Capture(LogLevel level = LogLevel.Info) => new(level);

    sealed record Redirection(Action<LogLevel, string> Sink, LogLevel Level, Redirection? Outer) : IDisposable
    {
        public void Dispose() => Redirected.Value = Outer;
    }
}
