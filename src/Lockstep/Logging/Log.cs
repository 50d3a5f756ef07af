namespace Gorvash.Lockstep;

public enum LogLevel { Info, Warn, Error }

/// The simulation's log. Warnings and errors go to the error stream until a program sets its own sink.
public static class Log
{
    static readonly AsyncLocal<Redirection?> Redirected = new();

    public static LogLevel Level { get; set; } = LogLevel.Warn;
    public static Action<LogLevel, string> Sink { get; set; } = (level, line) => Console.Error.WriteLine($"{level}: {line}");

    public static bool IsOn(LogLevel level) => level >= (Redirected.Value?.Level ?? Level);

    public static void Info(string line) => Write(LogLevel.Info, line);
    public static void Warn(string line) => Write(LogLevel.Warn, line);
    public static void Error(string line) => Write(LogLevel.Error, line);

    /// Takes the lines of the calling flow only, until disposed, so that matches side by side keep their logs apart.
    public static IDisposable Capture(Action<LogLevel, string> sink, LogLevel level = LogLevel.Warn) =>
        Redirected.Value = new Redirection(sink, level, Redirected.Value);

    public static void Write(LogLevel level, string line)
    {
        if (IsOn(level)) (Redirected.Value?.Sink ?? Sink)(level, line);
    }

    sealed record Redirection(Action<LogLevel, string> Sink, LogLevel Level, Redirection? Outer) : IDisposable
    {
        public void Dispose() => Redirected.Value = Outer;
    }
}
