/*
 * Starts the built game with --headless in a process of its own and judges it by exit code and
 * printed text. Play points GORVASH_HOME at a temporary folder that belongs to one test, so runs
 * within a test share profiles, settings and database, while tests don't affect each other. Some
 * tests prepare that folder first, by holding a profile or writing a settings file, and others
 * look at what the runs left in it.
 */
using System.Diagnostics;
using Gorvash.Client;
using Gorvash.Server;
using Microsoft.Extensions.Logging.Abstractions;

namespace Gorvash.Game.Tests.Backend;

/// <summary>Runs the game as a program of its own, as from a command line.</summary>
public sealed class HeadlessTests : IDisposable
{
    sealed record Outcome(int ExitCode, string Text)
    {
        /// <summary>
        /// Returns the one line with this start, and fails the test if there is none or more than
        /// one.
        /// </summary>
        public string Line(string start) => Assert.Single(Text.Split('\n'), line => line.StartsWith(start));
    }

    readonly string _home = Directory.CreateTempSubdirectory("gorvash-home-").FullName;

    string SettingsPath => Path.Combine(_home, "profiles", "default", "settings.json");

    public void Dispose() => Directory.Delete(_home, recursive: true);

    async Task<Outcome> Play(string arguments = "", string? secret = null)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", $"\"{typeof(Options).Assembly.Location}\" --headless {arguments}")
        {
            Environment = { ["GORVASH_HOME"] = _home, ["GORVASH_SECRET"] = secret },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        // Both streams are read to their end, at the same time, before the wait for the exit. A
        // process that fills a pipe nobody reads would block and never end.
        var texts = await Task.WhenAll(game.StandardOutput.ReadToEndAsync(), game.StandardError.ReadToEndAsync());
        await game.WaitForExitAsync();
        return new Outcome(game.ExitCode, string.Concat(texts));
    }

    [Fact]
    public async Task The_first_run_registers_the_second_returns_and_another_profile_is_another_player()
    {
        // Both run at the same time, so that two embedded servers create one database file.
        var runs = await Task.WhenAll(Play(), Play("--profile guest"));
        var again = await Play();
        Assert.All([.. runs, again], run => Assert.True(run.ExitCode == 0, run.Text));

        Assert.Contains("Registered", runs[0].Text);
        Assert.Contains("gems", runs[0].Line("Balances:"));
        Assert.Matches(@"TaskLoginOrRegister +\d+ +\d+", again.Text);
        Assert.EndsWith("cache", again.Line("Game data:"));
        // The first and third runs use the default profile and must show the same player, while
        // guest must show another.
        Assert.Equal(runs[0].Line("Player:"), again.Line("Player:"));
        Assert.NotEqual(runs[0].Line("Player:"), runs[1].Line("Player:"));
    }

    [Fact]
    public async Task A_second_copy_on_one_profile_says_so_and_ends()
    {
        // The test itself holds the profile until the end of this block, in place of a first copy
        // of the game.
        using (new Profile(Path.Combine(_home, "profiles", "default")).TryTake())
        {
            var second = await Play();
            Assert.Equal(1, second.ExitCode);
            Assert.Contains("already running with the profile default", second.Text);
            // The refused copy must end before it creates the database of an embedded server.
            Assert.False(File.Exists(Path.Combine(_home, "server.db")));
        }

        // The same command succeeds once the profile is released, so nothing but the hold stood in
        // its way.
        Assert.Equal(0, (await Play()).ExitCode);
    }

    [Fact]
    public async Task A_server_elsewhere_is_remembered_with_its_secret_enciphered()
    {
        var database = Path.Combine(_home, "elsewhere.db");
        var options = new ServerOptions { DatabasePath = database, Secret = "open sesame", Log = NullLogger.Instance };
        await using var server = await GameServer.StartAsync(options);

        var refused = await Play($"--server {server.BaseUrl}");
        Assert.Equal(1, refused.ExitCode);
        Assert.Contains("expects another secret", refused.Text);

        await Play($"--server {server.BaseUrl} --remember", options.Secret);
        // This run gets neither address nor secret, so both must come from the settings that
        // --remember wrote.
        Assert.EndsWith(server.BaseUrl, (await Play()).Line("Server:"));
        Assert.DoesNotContain("sesame", File.ReadAllText(SettingsPath));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(SettingsPath));
        // With a server elsewhere, none of these runs may start an embedded one, which would leave
        // its database here.
        Assert.False(File.Exists(Path.Combine(_home, "server.db")));
    }

    /// <summary>
    /// The exit code tells the place of the slip: 2 for the command line, 1 for the settings file.
    /// The misspelt key "sever" is refused instead of being passed over, since the player would
    /// otherwise end up on another server unawares.
    /// </summary>
    [Theory]
    [InlineData("--profile ../elsewhere", "{}", 2, "is not a name")]
    [InlineData("--server ftp://host", "{}", 2, "is not an address")]
    [InlineData("", """{ "sever": "http://host/" }""", 1, "settings.json can't be used")]
    [InlineData("", """{ "timeoutSeconds": 0 }""", 1, "timeoutSeconds must be")]
    public async Task A_slip_is_named_without_a_stack_trace(string arguments, string settings, int exitCode, string expected)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SettingsPath)!);
        File.WriteAllText(SettingsPath, settings);
        var run = await Play(arguments);
        Assert.Equal(exitCode, run.ExitCode);
        Assert.Contains(expected, run.Text);
        // The lines of a .NET stack trace start with this text.
        Assert.DoesNotContain("   at ", run.Text);
    }

    [Fact]
    public async Task A_setting_of_older_versions_is_no_slip()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(SettingsPath)!);
        File.WriteAllText(SettingsPath, """{ "storePage": "https://example.org/" }""");
        // Unlike a misspelt key, this one is accepted, so that an existing settings file doesn't
        // keep the game from starting.
        Assert.Equal(0, (await Play()).ExitCode);
    }
}
