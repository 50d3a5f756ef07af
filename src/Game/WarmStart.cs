using System.Runtime;
using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>Most of a start is spent compiling. The runtime notes what this start compiles, and does so ahead, on another core, in the next.</summary>
static class WarmStart
{
    /// <summary>Open until the process is gone, since the runtime writes its notes after all of our code.</summary>
    static FileStream? _turn;

    /// <summary>
    /// The runtime believes its notes blindly, and two games that end together write theirs into one another: the next start
    /// would die of that. So only one game at a time has notes; any other does without.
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

            // They have been read. If they are bad all the same, this start is the only one that they spoil.
            File.Delete(notes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Another game's turn, or a folder that can't be written to.
        }
    }
}
