using Gorvash.Load;

namespace Gorvash.Server.Tests;

public sealed class EveryCommandTests : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("gorvash-tour-");

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public async Task The_tour_that_times_the_commands_gets_through_on_the_real_game_data()
    {
        var run = await CommandsRun.Measure(Path.Combine(_folder.FullName, "server.db"), stored: 60, tours: 1);

        Assert.Contains("Match/EndMatch", run.Commands.Select(command => command.Path));
    }
}
