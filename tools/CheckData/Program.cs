using Gorvash.GameData;
using Gorvash.Menus;
using Gorvash.Terminal;

string? folder = null;
var commandLine = new CommandLine("CheckData", "Lists the mistakes in the game data, the simulation's assets and the dialogs of a content folder.")
    .Word("FOLDER", "the content folder; else the game's own", path => folder = path);
if (!commandLine.Read(args, out var exitCode)) return exitCode;

try
{
    DataProblem[] problems = [.. DataChecker.Check(folder), .. DialogChecker.Check(folder)];
    foreach (var problem in problems) Console.WriteLine(problem);
    Console.WriteLine(problems.Length switch { 0 => "No problems.", 1 => "1 problem.", var count => $"{count} problems." });
    return problems.Length == 0 ? 0 : 1;
}
catch (GameDataException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
