using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Gorvash.Server;

/// <summary>Explains why the database can't be read or written, so that the person who runs the server can solve the problem.</summary>
static class StorageTrouble
{
    /// <summary>The system's error numbers, as in `HResult`: on Unix the plain number, on Windows part of a longer one.</summary>
    const int UnixFull = 28, UnixReadOnly = 30, WindowsFull = unchecked((int)0x80070070), WindowsReadOnly = unchecked((int)0x80070013);

    /// <summary>Returns the error code for the client whose call has failed because of the fault.</summary>
    public static int CodeOf(Exception fault) => fault switch
    {
        SqliteException { SqliteErrorCode: SQLITE_FULL } or IOException { HResult: UnixFull or WindowsFull } => GameErrorCodes.StorageFull,
        SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN or SQLITE_PERM } => GameErrorCodes.StorageReadOnly,
        UnauthorizedAccessException or IOException { HResult: UnixReadOnly or WindowsReadOnly } => GameErrorCodes.StorageReadOnly,
        SqliteException { SqliteErrorCode: SQLITE_BUSY or SQLITE_LOCKED } => GameErrorCodes.StorageLocked,
        SqliteException { SqliteErrorCode: SQLITE_CORRUPT or SQLITE_NOTADB } => GameErrorCodes.StorageDamaged,
        _ => ErrorCodes.UnexpectedException,
    };

    /// <summary>Returns the message for a person who has tried to start a server on the file.</summary>
    public static string Explain(Exception fault, string path) => CodeOf(fault) switch
    {
        GameErrorCodes.StorageFull => $"The disk is full on which the players' file lies: {path}. Make some room there.",
        GameErrorCodes.StorageReadOnly => $"The players' file can't be written to: {path}. Check the rights to it and to its folder.",
        GameErrorCodes.StorageLocked => $"Another program keeps the players' file to itself: {path}. Close that program, or wait for it.",
        GameErrorCodes.StorageDamaged => $"The players' file is damaged: {path}. {DailyCopy.WayOut(path)}",
        _ => $"The players' file can't be used: {path}. {fault.Message}",
    };
}
