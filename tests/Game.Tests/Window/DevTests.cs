namespace Gorvash.Game.Tests;

public sealed class DevTests
{
    [Theory]
    [InlineData("--scene fsm", "add --dev")]
    [InlineData("--scene debug-match", "add --dev")]
    [InlineData("--dev --server http://127.0.0.1:1/", "a server of its own")]
    [InlineData("--dev --host 0.0.0.0", "a server of its own")]
    public void The_debug_tools_and_the_players_game_stay_apart(string arguments, string refusal)
    {
        var options = new Options();
        Assert.True(options.CommandLine.Read(arguments.Split(' '), out _));

        Assert.Contains(refusal, Assert.Throws<InvalidDataException>(options.CheckDev).Message);
    }
}
