using System.Diagnostics;

namespace Gorvash.Game.Tests.Window;

/// The real program in a home of its own, on a virtual screen of its own.
sealed class GameProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    readonly Process? screen;
    readonly Process game;
    readonly Task<string> output;
    readonly List<string> errors = [];

    public GameProcess(string arguments, bool withScreen = true)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gorvash.Game.dll"), .. arguments.Split(' ')])
        {
            Environment = { ["GORVASH_HOME"] = Folder },
            WorkingDirectory = Folder,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        if (!withScreen)
        {
            start.Environment.Remove("DISPLAY");
        }
        else if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null)
        {
            screen = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1920x1080x24") { RedirectStandardOutput = true })!;
            start.Environment["DISPLAY"] = $":{screen.StandardOutput.ReadLine()}";
        }

        game = Process.Start(start)!;
        output = game.StandardOutput.ReadToEndAsync();
        game.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is null) return;
            lock (errors) errors.Add(line.Data);
        };
        game.BeginErrorReadLine();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("gorvash-window-").FullName;

    public string Output => output.Result;

    /// What it wrote to the error stream, but for the lines of --verbose.
    public string Problems => string.Join('\n', Logged.Where(line => !line.StartsWith("Info: ")));

    string[] Logged
    {
        get { lock (errors) return [.. errors]; }
    }

    public void WaitForLog(string text)
    {
        SpinWait.SpinUntil(() => game.HasExited || Logged.Any(line => line.Contains(text)), Patience);
        Assert.True(Logged.Any(line => line.Contains(text)), $"It never logged '{text}'. {Problems}");
    }

    public void AskToEnd() => Terminate(game);

    public int ExitCode()
    {
        Assert.True(game.WaitForExit(Patience), "It did not end.");
        game.WaitForExit();
        return game.ExitCode;
    }

    public void AssertEndsWell() => Assert.Equal((0, ""), (ExitCode(), Problems));

    public void Dispose()
    {
        game.Kill();
        game.WaitForExit();
        game.Dispose();
        if (screen is not null) Terminate(screen);
        screen?.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    static void Terminate(Process process)
    {
        using var kill = Process.Start("sh", ["-c", $"kill {process.Id}"]);
        kill.WaitForExit();
    }
}
