using Gorvash;
using Gorvash.Game;
using Gorvash.GameData;
using Gorvash.Lockstep;
using Newtonsoft.Json;

var options = new Options();
if (!options.CommandLine.Read(args, out var exitCode)) return exitCode;

// For all JSON of the game and its server, unless it asks for something else.
var resolver = new ReflectingResolver();
JsonConvert.DefaultSettings = () => new JsonSerializerSettings { ContractResolver = resolver };

try
{
    options.CheckDev();
    if (options is { ListScenes: false, Interactive: true, Scene: null, Demo: null, Dev: false })
        WarmStart.Begin(options.Headless ? "headless" : "window");
    if (options.Verbose) Log.Level = LogLevel.Info;

    if (options.ListScenes) Console.WriteLine(Samples.Names(options.Dev));
    else if (options.Headless) return Headless.Run(options);
    else Windowed.Run(options);
    return 0;
}
catch (Exception error) when (error is GameDataException or IOException or InvalidDataException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
