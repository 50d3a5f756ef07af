using System.Diagnostics;
using Gorvash.Economy;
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

            Assert.All(replies, reply =>
            {
                Assert.Equal(ErrorCodes.ResultFatalError, reply.At<int>("result"));
                Assert.Equal(GameErrorCodes.StorageLocked, reply.At<int>("errorCode"));
            });
            Assert.InRange(clock.Elapsed.TotalSeconds, 0, 4 * Database.LockSeconds);
        }

        Assert.Equal((80, 1000), (await client.Call("Buy/InGame", new { inGame = "POUCH" }, "0")).Purse());
    }

    [Theory]
    [InlineData(60, 4)] // The `user_version` in the file's header.
    [InlineData(4096, 4096)] // The page that holds the table of players.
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

    [Theory]
    [InlineData("PRAGMA max_page_count = 1", GameErrorCodes.StorageFull)]
    [InlineData("PRAGMA query_only = 1", GameErrorCodes.StorageReadOnly)]
    [InlineData(
        "PRAGMA writable_schema = 1; UPDATE sqlite_schema SET rootpage = 99999 WHERE name = 'players'; PRAGMA writable_schema = RESET",
        GameErrorCodes.StorageDamaged)]
    public async Task What_keeps_a_call_from_being_saved_is_told_apart(string trouble, int code)
    {
        using var database = Database.Open(Options.DatabasePath + ".other");
        database.RunScript(trouble);

        var fault = await Assert.ThrowsAnyAsync<Exception>(() => database.Transact(Fill, waitForDisk: false));

        Assert.Equal(code, StorageTrouble.CodeOf(fault));

        int Fill() => database.Execute($"INSERT INTO players VALUES ('id', 'key', 'nick', {new string('x', 100_000)})");
    }

    [Fact]
    public async Task The_copy_of_the_day_takes_the_place_of_a_file_that_is_lost()
    {
        var (path, copy) = (Options.DatabasePath, DailyCopy.PathFor(Options.DatabasePath));
        var player = await NewPlayer();
        foreach (var days in (int[])[0, 1, -1000])
        {
            Clock.Now += TimeSpan.FromDays(days);
            await CopyOfToday();
        }

        await player.Call("Buy/InGame", new { inGame = "POUCH" });
        await Server.DisposeAsync();
        File.WriteAllText(path, "");
        var error = await Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options));
        Assert.Contains(Path.GetFileName(copy), error.Message);

        File.Delete(path);
        File.WriteAllText(path + "-wal", "what the lost file has left");
        await Restart();
        Assert.Equal((100, 500), (await player.SignIn()).Purse());

        async Task CopyOfToday()
        {
            for (var waited = Stopwatch.StartNew(); !File.Exists(copy) || File.GetLastWriteTimeUtc(copy) != Clock.Now; await Task.Delay(50))
                Assert.True(waited.Elapsed.TotalSeconds < 60, string.Join('\n', Log));
        }
    }

    [Fact]
    public async Task An_empty_file_beside_a_log_that_is_not_is_no_new_server()
    {
        await Server.DisposeAsync();
        File.WriteAllText(Options.DatabasePath, "");
        File.WriteAllText(Options.DatabasePath + "-wal", "changes");

        await Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options));

        Assert.Equal("changes", File.ReadAllText(Options.DatabasePath + "-wal"));
        File.Delete(Options.DatabasePath);
        await Restart();
    }

    [Theory]
    [InlineData("", "has no name")]
    [InlineData("accounts/", "can't be a folder")]
    [InlineData(".", "can't be a folder")]
    public async Task A_file_without_a_name_is_explained(string path, string words)
    {
        var error = await Assert.ThrowsAsync<ServerStartException>(() => GameServer.StartAsync(Options with { DatabasePath = path }));
        Assert.Contains(words, error.Message);
    }

    [Fact]
    public async Task Other_users_of_the_machine_cannot_read_the_files()
    {
        await NewPlayer();
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(Options.DatabasePath)!))
            if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }
}
