using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Gorvash.Engine;

/// <summary>Has the desktop's service manager run a program at a later time, whether we still run or not. The two programs are the manager's own.</summary>
public sealed record DesktopTimers(string Run = "systemd-run", string Control = "systemctl")
{
    const int PatienceMs = 2000;

    /// <summary>None where no service manager looks after the player's programs.</summary>
    public static DesktopTimers? OfThisDesktop() =>
        Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder && File.Exists($"{folder}/systemd/private")
            ? new()
            : null;

    /// <summary>The name is made of letters, digits and dashes.</summary>
    public void Set(string name, DateTime localTime, string program, params ReadOnlySpan<string> arguments)
    {
        var time = localTime.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        List<string> command = ["--user", "--quiet", "--collect", $"--unit={name}", $"--on-calendar={time}", "--", program];

        // A single dollar would begin the name of a variable.
        foreach (var argument in arguments) command.Add(argument.Replace("$", "$$"));
        using var process = Start(Run, command);
        if (process is not null && process.WaitForExit(PatienceMs) && process.ExitCode != 0)
            Log.Info($"#Notice# {Run} refuses a reminder: {process.StandardError.ReadToEnd().Trim()}");
    }

    /// <summary>Nobody waits for it: a timer that is gone already is as good.</summary>
    public void Stop(IEnumerable<string> names) =>
        Start(Control, ["--user", "--quiet", "stop", .. names.Select(name => $"{name}.timer")])?.Dispose();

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
