using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>
/// Writes committed changes to the disk, on a thread of its own. A commit already survives if the program is killed; this limits
/// what a power cut can undo. If every commit waited for the disk, one slow write would hold up all players. The flusher also
/// makes the daily copy.
/// </summary>
sealed class Flusher : IDisposable
{
    static readonly TimeSpan Interval = TimeSpan.FromSeconds(2);

    readonly ManualResetEventSlim _stop = new();
    readonly Thread _thread;

    public Flusher(string connectionString, TimeProvider clock, ILogger log)
    {
        _thread = new Thread(() => Run(connectionString, clock, log)) { Name = "Server flusher", IsBackground = true };
        _thread.Start();
    }

    public void Dispose()
    {
        _stop.Set();
        _thread.Join();
    }

    void Run(string connectionString, TimeProvider clock, ILogger log)
    {
        using var connection = new SqliteConnection(connectionString);
        var copy = new DailyCopy(connection.DataSource, clock, log);
        using var checkpoint = new SqliteCommand("PRAGMA wal_checkpoint(PASSIVE)", connection);
        while (!_stop.Wait(Interval))
        {
            try
            {
                connection.Open();
                checkpoint.ExecuteNonQuery();
                copy.MakeIfDue(connection);
            }
            catch (SqliteException error)
            {
                log.LogError(error, "#Server# The latest changes could not be written through to {File}", connection.DataSource);
            }
        }
    }
}
