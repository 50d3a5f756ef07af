using System.Text.Json;
using Gorvash.Match;

var options = new Options();
if (!options.CommandLine().Read(args, out var exitCode)) return exitCode;

try
{
    if (options.Replay is { } file) return Replay(file);

    var content = MatchContent.Load();
    if (options.Waves)
    {
        foreach (var waves in content.Assets.Load().All.OfType<EnemyWavesData>()) Console.WriteLine(waves.ExportToCSV());
        return 0;
    }

    IReport report = options switch
    {
        { Balance: true } => BalanceReport.Play(content, options),
        { Seeds: { } count } => SeriesReport.Play(content, options, count),
        _ => MatchRun.Measure(content, options),
    };
    var json = new JsonSerializerOptions(JsonSerializerOptions.Web) { WriteIndented = true };
    Console.WriteLine(options.Json ? JsonSerializer.Serialize<object>(report, json) : report.Text());
    return report.Faults.Count == 0 ? 0 : 1;
}
catch (Exception failure) when (failure is ArgumentException or GameDataException or WireException or IOException or InvalidDataException)
{
    Console.Error.WriteLine($"{failure.Message} See --help.");
    return 2;
}

static int Replay(string path)
{
    var file = DivergenceFile.Read(path);
    var (firstDifference, dump) = file.Replay();
    var (theirs, ours) = (Path.ChangeExtension(path, "client.txt"), Path.ChangeExtension(path, "replay.txt"));
    File.WriteAllText(theirs, file.Dump);
    File.WriteAllText(ours, dump);

    Console.WriteLine($"Seed {file.Config.Seed}, {file.Players} players, {file.Record.Ticks} ticks.");
    Console.WriteLine(firstDifference is { } tick
        ? $"That client's match differs from this one by tick {tick}. Compare their last frames: {theirs} and {ours}"
        : $"That client's checksums are all right. Replay the other players' files too. The last frame: {ours}");
    return firstDifference is null ? 0 : 1;
}
