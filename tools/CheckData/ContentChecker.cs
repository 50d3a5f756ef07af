using System.Reflection;
using Gorvash.Debug;
using Gorvash.GameData;
using Gorvash.Menus;
using Gorvash.Shell;

namespace Gorvash.CheckData;

/// <summary>Runs all checks.</summary>
static class ContentChecker
{
    /// <summary>The projects whose samples have state graphs of their own.</summary>
    static readonly Assembly[] Samples = [typeof(DebugTools).Assembly, typeof(ShellDemo).Assembly];

    /// <summary>Returns all problems. While files can't be read, whatever needs their content isn't checked.</summary>
    /// <exception cref="GameDataException"/>
    public static IReadOnlyList<DataProblem> Check(string? contentFolder = null)
    {
        contentFolder ??= ContentFolder.Root;
        var mistakes = DataChecker.Check(contentFolder);
        var unread = FileChecker.Check(contentFolder);
        return
        [
            .. mistakes,
            .. unread,
            .. unread.Count > 0 ? [] : LookChecker.Check(contentFolder).Concat(DialogChecker.Check(contentFolder, Samples)),
        ];
    }
}
