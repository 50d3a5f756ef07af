using Gorvash.Engine;
using Gorvash.Game;
using Gorvash.GameData;

try
{
    var options = Options.Parse(args);
    if (options is { Help: false, Interactive: true, Scene: null }) WarmStart.Begin(options.Headless ? "headless" : "window");
    JoinLogs(options.Verbose);

    if (options.Help) Console.WriteLine($"./play [options]\n\n{Options.Usage}\n\nScenes: {Samples.Names}");
    else if (options.Headless) return Headless.Run(options);
    else Windowed.Run(options);
    return 0;
}
catch (UsageException error)
{
    Console.Error.WriteLine($"{error.Message} ./play --help lists the options.");
    return 2;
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
