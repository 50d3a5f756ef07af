using System.Runtime;
using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>
/// Speeds up the start, most of which is spent compiling.
/// The runtime records what one start compiles, and in the next start compiles that in advance on another core.
/// </summary>
static class WarmStart
{
    /// <summary>
    /// The lock file of the game that uses the record.
    /// It stays open until the process has ended, since the runtime writes the record after all of our code has run.
    /// </summary>
    static FileStream? _turn;

    /// <summary>
    /// Uses the record of the last start, and begins a new one. Only one game at a time does this, and any other starts without:
    /// if two games end together, they write into each other's record. The runtime doesn't check a record, so the next start would crash.
    /// </summary>
    public static void Begin(string kindOfStart)
    {
        var notes = Path.Combine(Profile.Home, $"start-{kindOfStart}.notes");
        try
        {
            Directory.CreateDirectory(Profile.Home);
            _turn = new FileStream($"{notes}.lock", FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            ProfileOptimization.SetProfileRoot(Profile.Home);
            ProfileOptimization.StartProfile(Path.GetFileName(notes));

            // The record has been read by now. If it is damaged all the same, deleting it makes sure that only this start suffers.
            File.Delete(notes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another game holds the lock, or the folder can't be written to.
        }
    }
}
