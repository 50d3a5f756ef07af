/*
 * Kills the game at set shares of the time that a whole first run takes, starts it again on the
 * same profile and counts the players in the database. Launch starts a process, and PlayerOf runs
 * one to its end and returns its player line. The runs share one home folder and so one server.db.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Gorvash.Game.Tests.Backend;

/// <summary>The whole game as a process, with the server inside it.</summary>
public sealed class KilledGameTests : IDisposable
{
    readonly string _home = Directory.CreateTempSubdirectory("gorvash-killed-").FullName;

    public void Dispose() => Directory.Delete(_home, recursive: true);

    Process Launch(string profile) => Process.Start(
        new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Gorvash.Game.dll"), "--headless", "--profile", profile])
        {
            Environment = { ["GORVASH_HOME"] = _home },
            RedirectStandardOutput = true,
        })!;

    string PlayerOf(string profile)
    {
        using var game = Launch(profile);
        var output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        Assert.True(game.ExitCode == 0, output);
        return output.Split('\n').Single(line => line.StartsWith("Player:"));
    }

    [Fact]
    public void Killed_at_any_point_of_the_first_start_it_ends_up_with_one_player()
    {
        var whole = Stopwatch.StartNew();
        var bystander = PlayerOf("bystander");
        whole.Stop();

        double[] shares = [0.6, 0.75, 0.85, 0.95];
        Parallel.ForEach(shares, new ParallelOptions { MaxDegreeOfParallelism = 2 }, share =>
        {
            // Each share has its own profile, such as killed60 for 0.6, so each kill hits a first
            // start.
            var profile = $"killed{share * 100:F0}";
            using var game = Launch(profile);
            game.WaitForExit(whole.Elapsed * share);
            game.Kill();
            game.WaitForExit();
            PlayerOf(profile);
        });

        Assert.Equal(bystander, PlayerOf("bystander"));
        using var file = new SqliteConnection($"Data Source={Path.Combine(_home, "server.db")};Pooling=false");
        file.Open();
        // Four killed profiles and the bystander make 5; a start that registered twice would make
        // it 6. SQLite returns counts as long, hence 1L.
        Assert.Equal(shares.Length + 1L, new SqliteCommand("SELECT count(*) FROM players", file).ExecuteScalar());
    }
}
