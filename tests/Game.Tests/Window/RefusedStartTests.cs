namespace Gorvash.Game.Tests.Window;

/// <summary>What the game says when it can't do what it is asked to.</summary>
public sealed class RefusedStartTests
{
    [Theory]
    [InlineData("--size big", "--size: 'big' is not a size")]
    [InlineData("--lag -5", "--lag: '-5' is not a number from 0")]
    [InlineData("--hero=bob", "'bob' is none of diz, ")]
    [InlineData("--shot", "missing for option: '--shot'")]
    [InlineData("--fast", "'--fast'")]
    public void A_wrong_option_is_named(string arguments, string expected)
    {
        using var game = new GameProcess(arguments, withScreen: false);

        Assert.Equal(2, game.ExitCode());
        Assert.Contains(expected, game.Problems);
    }

    [Theory]
    [InlineData("DISPLAY", "", "DISPLAY is not set")]
    [InlineData("DISPLAY", ":9999", "the display :9999 does not answer")]
    [InlineData("MESA_GL_VERSION_OVERRIDE", "2.1", "OpenGL 3.3")]
    public void Where_there_can_be_no_window_it_says_why_in_one_line(string variable, string value, string expected)
    {
        if (!OperatingSystem.IsLinux()) return;
        using var game = new GameProcess("--size 640x360", variables: (variable, value));

        Assert.Equal(1, game.ExitCode());
        Assert.Contains(expected, Assert.Single(game.Problems.Split('\n')));
    }
}
