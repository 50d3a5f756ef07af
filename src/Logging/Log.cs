namespace Gorvash;

public enum LogLevel { Info, Warn, Error }

/// <summary>The one log of match, engine and client. Warnings and errors go to the error stream until a program says otherwise.</summary>
public static class Log
{
    static readonly AsyncLocal<Redirection?> Redirected = new();

    /// <summary>The least that reaches the sink.</summary>
    public static LogLevel Level { get; set; } = LogLevel.Warn;

    /// <summary>Where lines go that no capture takes.</summary>
    public static Action<LogLevel, string> Sink { get; set; } = (level, line) => Console.Error.WriteLine($"{level}: {line}");

    /// <summary>Off, nothing reaches the sink.</summary>
    public static bool Enabled { get; set; } = true;

    /// <summary>Whether anybody would read such a line, for callers to whom building it is dear.</summary>
    public static bool IsOn(LogLevel level) => Redirected.Value is { } capture ? level >= capture.Level : Enabled && level >= Level;

    public static void Info(string line) => Write(LogLevel.Info, line);

    public static void Warn(string line) => Write(LogLevel.Warn, line);

    public static void Error(string line) => Write(LogLevel.Error, line);

    public static void Error(string line, Exception error) => Write(LogLevel.Error, $"{line}: {error}");

    public static void Write(LogLevel level, string line)
    {
        if (IsOn(level)) (Redirected.Value?.Sink ?? Sink)(level, line);
    }

    /// <summary>Takes the lines of the calling flow only, until disposed, so that matches and tests side by side keep their logs apart.</summary>
    public static IDisposable Capture(Action<LogLevel, string> sink, LogLevel level = LogLevel.Warn) =>
        Redirected.Value = new Redirection(sink, level, Redirected.Value);

    /// <summary>The same, and keeps the lines.</summary>
    public static LogCapture Capture(LogLevel level = LogLevel.Info) => new(level);

    sealed record Redirection(Action<LogLevel, string> Sink, LogLevel Level, Redirection? Outer) : IDisposable
    {
        public void Dispose() => Redirected.Value = Outer;
    }
}
