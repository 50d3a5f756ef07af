using System.Diagnostics;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Gorvash.Server;

/// <summary>
/// The server's SQLite database. Statements are written as interpolated strings, whose values become parameters and never part of the SQL.
/// Only one transaction runs at a time, even if another server uses the same file.
/// </summary>
sealed class Database : IDisposable
{
    /// <summary>How long a call waits for another program to let go of the file.</summary>
    public const int LockSeconds = 5;

    readonly SqliteConnection _connection;
    readonly SemaphoreSlim _turn = new(1);
    readonly Dictionary<string, SqliteCommand> _prepared = [];
    long _lockedOutAt;

    Database(string path, int lockSeconds) => _connection = new SqliteConnection(new SqliteConnectionStringBuilder
    {
        DataSource = path, Pooling = false, ForeignKeys = true, DefaultTimeout = lockSeconds,
    }.ToString());

    public string ConnectionString => _connection.ConnectionString;

    public static Database Open(string path, int lockSeconds = LockSeconds, ILogger? log = null)
    {
        if (path == "") throw new ServerStartException("The players' file has no name. Give it one.");
        if (Path.EndsInDirectorySeparator(path) || Directory.Exists(path))
            throw new ServerStartException($"The players' file can't be a folder: {path}. Add a file's name.");

        path = Path.GetFullPath(path);
        var database = new Database(path, lockSeconds);
        try
        {
            if (DailyCopy.TakeItsPlace(path)) log?.LogWarning("#Server# {File} was gone. The server goes on from its copy.", path);
            if (HasBeenEmptied(path)) throw new SqliteException("It is empty, and has held players.", SQLITE_CORRUPT);

            CreatePrivately(path);
            database._connection.Open();
            database.RunScript("PRAGMA busy_timeout = 1000; PRAGMA journal_mode = WAL");
            // SQLite's own checkpoints run inside a call, so they are only for when the flusher cannot keep up.
            database.RunScript("PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 16000");
            database.InTransaction(() => Schema.Upgrade(database));
            return database;
        }
        catch (Exception error) when (error is SqliteException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            database.Dispose();
            throw new ServerStartException(StorageTrouble.Explain(error, path), error);
        }
    }

    /// <summary>Commits when the work returns, and rolls back when it throws. Run statements only within such work.</summary>
    public async Task<T> Transact<T>(Func<T> work, bool waitForDisk)
    {
        var askedAt = Stopwatch.GetTimestamp();
        await _turn.WaitAsync();
        try
        {
            // If the file stayed locked while this call was queued, fail at once: each would else wait out the time-out in turn.
            if (askedAt < _lockedOutAt) throw new SqliteException($"Another program keeps {_connection.DataSource} locked.", SQLITE_BUSY);
            return waitForDisk ? WaitingForDisk(work) : InTransaction(work);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == SQLITE_BUSY && askedAt >= _lockedOutAt)
        {
            _lockedOutAt = Stopwatch.GetTimestamp();
            throw;
        }
        finally
        {
            _turn.Release();
        }
    }

    /// <summary>Undoes the work if it throws, and leaves the transaction around it open.</summary>
    public T AllOrNothing<T>(Func<T> work) => Bracket("SAVEPOINT work", work, "RELEASE work", "ROLLBACK TO work; RELEASE work");

    /// <summary>Returns the number of rows changed.</summary>
    public int Execute(FormattableString sql) => Bind(sql).ExecuteNonQuery();

    public long Number(FormattableString sql) => (long)Bind(sql).ExecuteScalar()!;

    /// <summary>Null when there is no row.</summary>
    public string? Text(FormattableString sql) => Bind(sql).ExecuteScalar() as string;

    public List<T> Query<T>(Func<SqliteDataReader, T> read, FormattableString sql)
    {
        using var reader = Bind(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>For the server's own fixed texts only.</summary>
    public void RunScript(string sql) => Prepare(sql).ExecuteNonQuery();

    /// <summary>
    /// Creates the file if it is missing, readable only by the current user, since it will hold push tokens and e-mail addresses. SQLite
    /// gives the files that it creates beside it the same permissions.
    /// </summary>
    public static void CreatePrivately(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (OperatingSystem.IsWindows() || File.Exists(path)) return;
        File.Open(path, new FileStreamOptions
        {
            Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.ReadWrite,
            UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite,
        }).Dispose();
    }

    public void Dispose()
    {
        _turn.Wait();
        foreach (var command in _prepared.Values) command.Dispose();
        _prepared.Clear();
        _connection.Dispose();
        _turn.Release();
    }

    /// <summary>
    /// Returns whether a database has lost its contents. SQLite would take the empty file for a new one, and delete its log. The log is
    /// checked before the file's size, since a server that is just creating both creates the log last.
    /// </summary>
    static bool HasBeenEmptied(string path)
    {
        var hasTraces = new FileInfo(path + "-wal") is { Exists: true, Length: > 0 } || File.Exists(DailyCopy.PathFor(path));
        return hasTraces && new FileInfo(path) is { Exists: true, Length: 0 };
    }

    // IMMEDIATE takes the file's write lock before the first read, so no other server can change what a command has looked at.
    T InTransaction<T>(Func<T> work) => Bracket("BEGIN IMMEDIATE", work, "COMMIT", "ROLLBACK");

    T WaitingForDisk<T>(Func<T> work)
    {
        // SQLite applies this setting when it compiles the statement. So these two commands must not be kept and used again.
        using var strict = new SqliteCommand("PRAGMA synchronous = FULL", _connection);
        using var usual = new SqliteCommand("PRAGMA synchronous = NORMAL", _connection);
        strict.ExecuteNonQuery();
        try
        {
            return InTransaction(work);
        }
        finally
        {
            usual.ExecuteNonQuery();
        }
    }

    T Bracket<T>(string begin, Func<T> work, string keep, string undo)
    {
        RunScript(begin);
        try
        {
            var result = work();
            RunScript(keep);
            return result;
        }
        catch
        {
            // After some faults, such as a full disk, SQLite has already rolled back.
            if (sqlite3_get_autocommit(_connection.Handle) == 0) RunScript(undo);
            throw;
        }
    }

    SqliteCommand Bind(FormattableString sql)
    {
        var names = Enumerable.Range(0, sql.ArgumentCount).Select(index => $"$p{index}").ToArray();
        var command = Prepare(string.Format(sql.Format, names));
        command.Parameters.Clear();
        foreach (var (name, value) in names.Zip(sql.GetArguments())) command.Parameters.AddWithValue(name, value ?? DBNull.Value);
        return command;
    }

    SqliteCommand Prepare(string sql) =>
        _prepared.TryGetValue(sql, out var command) ? command : _prepared[sql] = new SqliteCommand(sql, _connection);
}

/// <summary>The server could not start, for a reason that whoever started it can put right.</summary>
sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause);
