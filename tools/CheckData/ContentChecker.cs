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

    /// <summary>Returns all problems.</summary>
    /// <exception cref="GameDataException"/>
    public static IReadOnlyList<DataProblem> Check(string? contentFolder = null)
    {
        contentFolder ??= ContentFolder.Root;
        return
        [
            .. DataChecker.Check(contentFolder),
            .. LookChecker.Check(contentFolder),
            .. DialogChecker.Check(contentFolder, Samples),
        ];
    }
}
