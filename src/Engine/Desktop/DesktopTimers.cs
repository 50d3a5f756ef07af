using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Gorvash.Engine;

/// <summary>
/// Lets the desktop's service manager run a program at a later time, even if this one has ended by then.
/// `Run` and `Control` are the service manager's own programs.
/// </summary>
public sealed record DesktopTimers(string Run = "systemd-run", string Control = "systemctl")
{
    /// <summary>Returns null if the player's session has no service manager.</summary>
    public static DesktopTimers? OfThisDesktop() =>
        Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists($"{folder}/systemd/private")
            ? new()
            : null;

    /// <summary>
    /// Runs a program at a later time. The name may have letters, digits and dashes.
    /// Doesn't wait for the service manager, since the player may be quitting.
    /// </summary>
    public void Set(string name, DateTime localTime, string program, params ReadOnlySpan<string> arguments)
    {
        var time = localTime.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        List<string> command = ["--user", "--quiet", "--collect", $"--unit={name}", $"--on-calendar={time}", "--", program];

        // The service manager takes a single dollar sign for the start of a variable.
        foreach (var argument in arguments) command.Add(argument.Replace("$", "$$"));
        if (Start(Run, command) is not { } process) return;

        process.Exited += (_, _) => LogRefusal(process);
        process.EnableRaisingEvents = true;
    }

    /// <summary>Cancels timers. Doesn't wait for the result, since it doesn't matter if one no longer exists.</summary>
    public void Stop(IEnumerable<string> names) =>
        Start(Control, ["--user", "--quiet", "stop", .. names.Select(name => $"{name}.timer")])?.Dispose();

    void LogRefusal(Process process)
    {
        using (process)
            if (process.ExitCode != 0) Log.Info($"#Notice# {Run} refuses a reminder: {process.StandardError.ReadToEnd().Trim()}");
    }

    static Process? Start(string program, IEnumerable<string> arguments)
    {
        try
        {
            return Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true });
        }
        catch (Win32Exception error)
        {
            Log.Info($"#Notice# {error.Message}");
            return null;
        }
    }
}
