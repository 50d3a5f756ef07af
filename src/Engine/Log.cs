namespace Gorvash.Engine;

public enum LogLevel { Info, Warn, Error }

public static class Log
{
    static readonly AsyncLocal<LogCapture?> Captured = new();

    /// Where lines go that no capture takes. The program sets it once, at its start.
    public static Action<LogLevel, string> Sink { get; set; } = (level, message) =>
    {
        if (level > LogLevel.Info) Console.Error.WriteLine($"{level}: {message}");
    };

    /// Off, nothing reaches the sink.
    public static bool Enabled { get; set; } = true;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warn(string message) => Write(LogLevel.Warn, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string message, Exception error) => Write(LogLevel.Error, $"{message}: {error}");

    public static void Write(LogLevel level, string message)
    {
        if (Captured.Value is { } capture) capture.Add(level, message);
        else if (Enabled) Sink(level, message);
    }

    /// Collects the lines of the calling flow alone, so that tests can run side by side.
    public static LogCapture Capture()
    {
        var outer = Captured.Value;
        return Captured.Value = new LogCapture(() => Captured.Value = outer);
    }
}

public sealed class LogCapture(Action end) : IDisposable
{
    readonly System.Collections.Concurrent.ConcurrentQueue<(LogLevel Level, string Message)> _entries = new();

    public IReadOnlyList<string> Lines => AtLeast(LogLevel.Info);

    /// Warnings and errors.
    public IReadOnlyList<string> Problems => AtLeast(LogLevel.Warn);

    public IReadOnlyList<string> Errors => AtLeast(LogLevel.Error);

    public void Dispose() => end();

    internal void Add(LogLevel level, string message) => _entries.Enqueue((level, message));

    List<string> AtLeast(LogLevel level) => [.. _entries.Where(entry => entry.Level >= level).Select(entry => entry.Message)];
}
