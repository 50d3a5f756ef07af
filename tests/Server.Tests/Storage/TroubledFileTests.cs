using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Gorvash.Server.Tests;

public sealed class TroubledFileTests : ServerTest
{
    [Fact]
    public async Task Calls_to_a_locked_file_give_up_together_and_go_through_once_it_is_free()
    {
        var client = await NewPlayer();
        using (var intruder = new SqliteConnection($"Data Source={Options.DatabasePath};Pooling=False"))
        {
            intruder.Open();
            using var held = intruder.BeginTransaction();
            var clock = Stopwatch.StartNew();

            var replies = await Task.WhenAll(
                Enumerable.Range(0, 8).Select(number => client.Call("Buy/InGame", new { inGame = "POUCH" }, $"{number}")));

            Assert.All(replies, reply => Assert.Equal((0, 3), (reply.At<int>("result"), reply.At<int>("errorCode"))));
            Assert.InRange(clock.Elapsed.TotalSeconds, 0, 4 * Database.LockSeconds);
        }

        Assert.Equal((80, 1000), (await client.Call("Buy/InGame", new { inGame = "POUCH" }, "0")).Purse());
    }

    [Theory]
    [InlineData(60, 4)] // The number of the schema's steps.
    [InlineData(4096, 4096)] // The players' page.
    public async Task A_file_that_is_damaged_inside_is_explained_and_left_as_it_is(int start, int length)
    {
        await NewPlayer();
        await Restart(Options with { DatabasePath = Options.DatabasePath + ".other" });
        var bytes = File.ReadAllBytes(Options.DatabasePath);
        Array.Fill(bytes, byte.MaxValue, start, length);
        File.WriteAllBytes(Options.DatabasePath, bytes);

        var error = await Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options));

        Assert.Contains(Options.DatabasePath, error.Message);
        Assert.Equal(bytes, File.ReadAllBytes(Options.DatabasePath));
    }

    [Fact]
    public Task A_file_without_a_name_is_explained() =>
        Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options with { DatabasePath = "" }));

    [Fact]
    public async Task Other_users_of_the_machine_cannot_read_the_files()
    {
        await NewPlayer();
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Options.DatabasePath)!))
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }
}
