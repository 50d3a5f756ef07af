using System.Diagnostics;

namespace Gorvash.Shelf;

/// <summary>
/// Detailed log messages of a feature. The calls, and the work of building their texts,
/// are compiled out unless the build defines DIAGNOSTICS. Messages that matter to a player or an operator belong in `Log` itself.
/// </summary>
static class LogWrapper
{
    const string Switch = "DIAGNOSTICS";

    /// <summary>Silences the whole log.</summary>
    public static void DisableLogs() => Gorvash.Log.Enabled = false;

    public static void EnableLogs() => Gorvash.Log.Enabled = true;

    [Conditional(Switch)]
    public static void Log(object? message) => Gorvash.Log.Info($"{message}");

    [Conditional(Switch)]
    public static void LogWarning(object? message) => Gorvash.Log.Warn($"{message}");

    [Conditional(Switch)]
    public static void LogError(object? message) => Gorvash.Log.Error($"{message}");

    [Conditional(Switch)]
    public static void LogException(Exception error) => Gorvash.Log.Error($"{error}");

    /// <summary>Pieces of at most `length` characters, for sinks that cut long lines.</summary>
    public static string[] Chop(string value, int length) => [.. value.Chunk(length).Select(piece => new string(piece))];
}
