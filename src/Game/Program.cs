using Gorvash.Engine;
using Gorvash.Game;
using Gorvash.GameData;

var options = new Options();
if (!options.CommandLine.Read(args, out var exitCode)) return exitCode;

try
{
    if (options is { ListScenes: false, Interactive: true, Scene: null }) WarmStart.Begin(options.Headless ? "headless" : "window");
    JoinLogs(options.Verbose);

    if (options.ListScenes) Console.WriteLine(Samples.Names);
    else if (options.Headless) return Headless.Run(options);
    else Windowed.Run(options);
    return 0;
}
catch (Exception error)
    when (error is WindowException or GameDataException or IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

// The match knows nothing of the engine and has a log of its own.
static void JoinLogs(bool verbose)
{
    Gorvash.Lockstep.Log.Sink = (level, line) => Log.Write((LogLevel)level, line);
    if (!verbose) return;
    Gorvash.Lockstep.Log.Level = Gorvash.Lockstep.LogLevel.Info;
    Log.Sink = (level, message) => Console.Error.WriteLine($"{level}: {message}");
}
