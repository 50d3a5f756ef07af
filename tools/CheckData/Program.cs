using Gorvash.GameData;

if (args is [_, _, ..] or [['-', ..]])
{
    Console.Error.WriteLine("""
        Usage: dotnet run --project tools/CheckData [FOLDER]
        Lists the mistakes in the game data and the simulation's assets of a content folder; without one, in the game's own.
        """);
    return 2;
}

try
{
    var problems = DataChecker.Check(args.FirstOrDefault());
    foreach (var problem in problems) Console.WriteLine(problem);
    Console.WriteLine(problems.Count switch { 0 => "No problems.", 1 => "1 problem.", var count => $"{count} problems." });
    return problems.Count == 0 ? 0 : 1;
}
catch (GameDataException error)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
