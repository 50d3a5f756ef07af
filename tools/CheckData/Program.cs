/*
 * Prints the problems found in one content folder and then their count. The exit code is 0 for
 * none, 1 for some and 2 when a GameDataException stops the check.
 */
using Gorvash.CheckData;
using Gorvash.GameData;
using Gorvash.Terminal;

string? folder = null;
var commandLine = new CommandLine("CheckData", "Lists what is wrong or missing in a content folder.")
    .Word("FOLDER", "the content folder; else the game's own", path => folder = path);
// False means that the run ends here, with the exit code that Read has set.
if (!commandLine.Read(args, out var exitCode)) return exitCode;

try
{
    var problems = ContentChecker.Check(folder);
    foreach (var problem in problems) Console.WriteLine(problem);
    Console.WriteLine(problems.Count switch { 0 => "No problems.", 1 => "1 problem.", var count => $"{count} problems." });
    return problems.Count == 0 ? 0 : 1;
}
catch (GameDataException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
