using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Gorvash.Engine;

/// <summary>Shows notices through the desktop's notification service. Where there is none, or no window, they go to the log.</summary>
public sealed class DesktopNotifier : TreeService
{
    const string ProgramName = "notify-send", ClickAction = "default";
    const int Interrupt = 2;

    readonly List<Notice> _shown = [];

    /// <summary>
    /// The program that talks to the notification service, or null if it isn't installed.
    /// It runs for as long as its notice is visible, and prints the action that the player has chosen.
    /// </summary>
    public string? Program { get; set; }

    /// <summary>Null if the desktop can't run a program at a later time.</summary>
    public DesktopTimers? Timers { get; set; }

    public bool CanShow => Program is not null;

    public bool CanShowLater => CanShow && Timers is not null;

    /// <summary>Finds out which of the desktop's services this machine has.</summary>
    internal void Connect()
    {
        var folders = Environment.GetEnvironmentVariable("PATH")?.Split(Path.PathSeparator) ?? [];
        Program = folders.Any(folder => File.Exists(Path.Combine(folder, ProgramName))) ? ProgramName : null;
        Timers = DesktopTimers.OfThisDesktop();
    }

    /// <summary>Shows a notice now. `icon` is the path of a file.</summary>
    public void Show(string title, string text, string icon = "", Action? onClick = null)
    {
        string[] arguments = ["--app-name=Gorvash", $"--icon={icon}", $"--action={ClickAction}=Open", "--", title, text];
        if (Start(arguments) is { } process) _shown.Add(new Notice(process, title, text, onClick));
        else WriteToLog(title, text);
    }

    /// <summary>
    /// Shows a notice at a later time, even if this program has ended by then.
    /// It doesn't appear if it is withdrawn, or if the player has logged out.
    /// </summary>
    public void ShowLater(string name, DateTime localTime, string title, string text, string icon = "")
    {
        if (CanShowLater) Timers!.Set(name, localTime, Program!, "--app-name=Gorvash", $"--icon={icon}", "--", title, text);
    }

    public void Withdraw(IReadOnlyCollection<string> names)
    {
        if (CanShowLater && names.Count > 0) Timers!.Stop(names);
    }

    public void DismissAll()
    {
        foreach (var notice in _shown)
        {
            // On an interrupt, the program removes its notice. If it were killed, the notice would stay.
            if (!notice.Process.HasExited) _ = kill(notice.Process.Id, Interrupt);
        }
    }

    public override void BeforeUpdate()
    {
        for (var i = _shown.Count - 1; i >= 0; i--)
        {
            var notice = _shown[i];
            if (!notice.Process.HasExited) continue;

            _shown.RemoveAt(i);
            using var process = notice.Process;
            if (process.ExitCode == 1) WriteToLog(notice.Title, notice.Text);
            else if (process.StandardOutput.ReadLine() == ClickAction) notice.OnClick?.Invoke();
        }
    }

    Process? Start(string[] arguments)
    {
        if (Program is null || !OperatingSystem.IsLinux()) return null;
        try
        {
            return Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true });
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    static void WriteToLog(string title, string text) => Log.Info($"#Notice# {title}: {text}");

    [DllImport("libc")]
    static extern int kill(int process, int signal);

    sealed record Notice(Process Process, string Title, string Text, Action? OnClick);
}
