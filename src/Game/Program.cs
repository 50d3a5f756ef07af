using Gorvash.Engine;
using Gorvash.Game;

try
{
    var options = Options.Parse(args);
    if (options.Help) Console.WriteLine($"./play [options]\n\n{Options.Usage}\n\nScenes: {Samples.Names}");
    else Windowed.Run(options);
    return 0;
}
catch (UsageException error)
{
    Console.Error.WriteLine($"{error.Message} ./play --help lists the options.");
    return 2;
}
catch (Exception error) when (error is WindowException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
