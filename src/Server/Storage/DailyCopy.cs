using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>Copies the database once a day, to a file beside it. If the database is missing, the server goes on from the copy.</summary>
sealed class DailyCopy(string path, TimeProvider clock, ILogger log)
{
    readonly string _draft = PathFor(path) + ".new";
    DateTime? _triedOn;

    DateTime Today => clock.GetUtcNow().UtcDateTime.Date;

    public static string PathFor(string path) => path + ".copy";

    /// <summary>Returns what the user can do about a damaged database.</summary>
    public static string WayOut(string path)
    {
        var copy = new FileInfo(PathFor(path));
        return copy.Exists
            ? $"Move it away to go on from its copy of {copy.LastWriteTime.ToString("d MMMM", CultureInfo.InvariantCulture)}, {copy.Name}."
            : "There is no copy yet, so put back one of your own, or move it away to begin anew.";
    }

    /// <summary>Restores a missing database from its daily copy. Returns false if the file exists, or has no copy.</summary>
    public static bool TakeItsPlace(string path)
    {
        var copy = PathFor(path);
        if (File.Exists(path) || !File.Exists(copy)) return false;

        // Another server that starts at the same moment fails here, and finds the file when it is tried again.
        using var turn = new FileStream(copy, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        if (File.Exists(path)) return false;

        // SQLite would take the lost file's log for the latest changes of the restored one.
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        var draft = path + ".new";
        File.Delete(draft);
        Database.CreatePrivately(draft);
        using (var file = new FileStream(draft, FileMode.OpenOrCreate, FileAccess.Write))
        {
            turn.CopyTo(file);
            file.Flush(flushToDisk: true);
        }

        File.Move(draft, path);
        return true;
    }

    /// <summary>Makes a copy if there is none of today, even if the clock has been set back. Calls go on meanwhile.</summary>
    public void MakeIfDue(SqliteConnection connection)
    {
        if (_triedOn == Today || LastWritten() == Today) return;

        _triedOn = Today;
        try
        {
            Make(connection);
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException)
        {
            log.LogWarning("#Server# Today's copy of the players' file could not be made: {Reason}", error.Message);
        }
    }

    DateTime? LastWritten() => File.Exists(PathFor(path)) ? File.GetLastWriteTimeUtc(PathFor(path)).Date : null;

    /// <summary>The last copy stays until the new one is whole and on the disk.</summary>
    void Make(SqliteConnection connection)
    {
        File.Delete(_draft);
        Database.CreatePrivately(_draft);
        try
        {
            using (var copying = new SqliteCommand("VACUUM INTO $draft", connection))
            {
                copying.Parameters.AddWithValue("$draft", _draft);
                copying.ExecuteNonQuery();
            }

            using (var file = new FileStream(_draft, FileMode.Open, FileAccess.ReadWrite)) file.Flush(flushToDisk: true);
            File.SetLastWriteTimeUtc(_draft, clock.GetUtcNow().UtcDateTime);
            File.Move(_draft, PathFor(path), overwrite: true);
        }
        finally
        {
            // A copy that failed halfway may have filled the disk.
            File.Delete(_draft);
        }
    }
}
