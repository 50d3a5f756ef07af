using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>
/// Carries committed changes on to the disk, beside the calls. A commit already survives the program being killed; this bounds what
/// a power cut can take. Waiting for the disk in every commit would let one slow write hold up all players. It also makes the daily copy.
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
