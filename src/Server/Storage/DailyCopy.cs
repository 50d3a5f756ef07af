using System.Globalization;
using Microsoft.Data.Sqlite;

namespace Gorvash.Server;

/// <summary>The players' file as it was on the last day on which a server ran for it. It lies beside the file, and takes the place of one that is gone.</summary>
sealed class DailyCopy(string path, TimeProvider clock, ILogger log)
{
    readonly string _draft = PathFor(path) + ".new";
    DateTime? _triedOn;

    DateTime Today => clock.GetUtcNow().UtcDateTime.Date;

    public static string PathFor(string path) => path + ".copy";

    /// <summary>What to do about a file that is of no use any more.</summary>
    public static string WayOut(string path)
    {
        var copy = new FileInfo(PathFor(path));
        return copy.Exists
            ? $"Move it away to go on from its copy of {copy.LastWriteTime.ToString("d MMMM", CultureInfo.InvariantCulture)}, {copy.Name}."
            : "There is no copy yet, so put back one of your own, or move it away to begin anew.";
    }

    /// <summary>For a file that isn't there, though there is a copy of it. Returns whether that was so.</summary>
    public static bool TakeItsPlace(string path)
    {
        var copy = PathFor(path);
        if (File.Exists(path) || !File.Exists(copy)) return false;

        // Another server that starts at the same moment fails here, and finds the file when it is tried again.
        using var turn = new FileStream(copy, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        if (File.Exists(path)) return false;

        // What the lost file has left would be taken for this one's latest changes.
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        var draft = path + ".new";
        File.Delete(draft);
        Database.CreatePrivately(draft);
        using (var file = new FileStream(draft, FileMode.Open, FileAccess.Write))
        {
            turn.CopyTo(file);
            file.Flush(flushToDisk: true);
        }

        File.Move(draft, path);
        return true;
    }

    /// <summary>Once a day, whichever way the calendar has turned. Calls go on meanwhile.</summary>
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
