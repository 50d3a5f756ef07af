using System.Diagnostics;

namespace Gorvash.Game.Tests.Window;

/// <summary>The real program in a home of its own, on a virtual screen of its own.</summary>
sealed class GameProcess : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    readonly Process? _screen;
    readonly Process _game;
    readonly Task<string> _output;
    readonly List<string> _errors = [];

    public GameProcess(string arguments, bool withScreen = true, params (string Name, string Value)[] variables)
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
            _screen = Process.Start(new ProcessStartInfo("Xvfb", "-displayfd 1 -screen 0 1920x1080x24") { RedirectStandardOutput = true })!;
            start.Environment["DISPLAY"] = $":{_screen.StandardOutput.ReadLine()}";
        }

        foreach (var (name, value) in variables) start.Environment[name] = value;
        _game = Process.Start(start)!;
        _output = _game.StandardOutput.ReadToEndAsync();
        _game.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is null) return;
            lock (_errors) _errors.Add(line.Data);
        };
        _game.BeginErrorReadLine();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("gorvash-window-").FullName;

    public string Output => _output.Result;

    /// <summary>What the game has written to the error stream, without the lines of `--verbose`.</summary>
    public string Problems => string.Join('\n', Logged.Where(line => !line.StartsWith("Info: ")));

    string[] Logged
    {
        get { lock (_errors) return [.. _errors]; }
    }

    public void WaitForLog(string text)
    {
        SpinWait.SpinUntil(() => _game.HasExited || Logged.Any(line => line.Contains(text)), Patience);
        Assert.True(Logged.Any(line => line.Contains(text)), $"It never logged '{text}'. {Problems}");
    }

    /// <summary>Returns whether the game has loaded a library. Works only on Linux.</summary>
    public bool HasLoaded(string file) => File.ReadAllText($"/proc/{_game.Id}/maps").Contains(file);

    public void AskToEnd() => Terminate(_game);

    public int ExitCode()
    {
        Assert.True(_game.WaitForExit(Patience), "It did not end.");
        _game.WaitForExit();
        return _game.ExitCode;
    }

    public void AssertEndsWell() => Assert.Equal((0, ""), (ExitCode(), Problems));

    public void Dispose()
    {
        _game.Kill();
        _game.WaitForExit();
        _game.Dispose();
        if (_screen is not null) Terminate(_screen);
        _screen?.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    static void Terminate(Process process)
    {
        using var kill = Process.Start("sh", ["-c", $"kill {process.Id}"]);
        kill.WaitForExit();
    }
}
