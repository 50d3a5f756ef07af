namespace Gorvash.Game.Tests.Window;

public sealed class ReminderTests : IDisposable
{
    readonly string _home = Directory.CreateTempSubdirectory("gorvash-reminders-").FullName;

    /// <summary>Sets up a fake service manager, which keeps a file for each timer.</summary>
    public ReminderTests()
    {
        Directory.CreateDirectory(Path.Combine(_home, "timers"));
        Directory.CreateDirectory(Path.Combine(_home, "systemd"));
        File.WriteAllText(Path.Combine(_home, "systemd/private"), "");
        WriteProgram("notify-send", "exit 0");
        WriteProgram("systemd-run", $"for word; do case $word in --unit=*) touch '{_home}/timers/'${{word#--unit=}}.timer;; esac; done");
        WriteProgram("systemctl", $"cd '{_home}/timers'; for word; do case $word in *.timer) rm $word;; esac; done");
    }

    string[] Timers => Directory.GetFiles(Path.Combine(_home, "timers"));

    public void Dispose() => Directory.Delete(_home, recursive: true);

    [Fact]
    public void Reminders_left_with_the_desktop_end_when_the_game_is_back()
    {
        if (!OperatingSystem.IsLinux()) return;

        PlayAndQuit(() => { });
        var first = Timers;
        Assert.Equal(3, first.Length);

        PlayAndQuit(() => Assert.True(SpinWait.SpinUntil(() => Timers.Length == 0, TimeSpan.FromMinutes(1))));
        Assert.Equal(3, Timers.Length);
        Assert.Empty(Timers.Intersect(first));
    }

    void PlayAndQuit(Action meanwhile)
    {
        using var game = new GameProcess("--verbose --size 640x360 --detail low", variables:
        [
            ("GORVASH_HOME", _home),
            ("XDG_RUNTIME_DIR", _home),
            ("PATH", $"{_home}:{Environment.GetEnvironmentVariable("PATH")}"),
        ]);
        game.WaitForLog("FINISHED_LOADING_TUTORIAL_SCENE");
        meanwhile();
        game.AskToEnd();
        game.AssertEndsWell();
    }

    void WriteProgram(string name, string script)
    {
        var path = Path.Combine(_home, name);
        File.WriteAllText(path, $"#!/bin/sh\n{script}\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserExecute);
    }
}
