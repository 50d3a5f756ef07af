using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Gorvash.Game.Tests.Window;

public sealed class WindowTests
{
    [Fact]
    public void A_new_game_boots_into_the_first_match_without_the_tools_and_ends_cleanly()
    {
        using var game = new GameProcess("--verbose --size 640x360 --detail low");

        game.WaitForLog("FINISHED_LOADING_TUTORIAL_SCENE");
        if (OperatingSystem.IsLinux())
            Assert.Equal([true, false, false], new[] { "Menus", "Debug", "Shell" }.Select(name => game.HasLoaded($"Gorvash.{name}.dll")));
        game.AskToEnd();

        game.AssertEndsWell();
    }

    [Fact]
    public void A_shot_of_a_fight_has_the_size_asked_for_and_the_player_in_its_middle()
    {
        using var game = new GameProcess("--shot fight.png --size 800x600 --hero diz");
        game.AssertEndsWell();

        using var picture = SKBitmap.Decode(Path.Combine(game.Folder, "fight.png"));
        var middle = Enumerable.Range(0, 80 * 80).Select(i => picture.GetPixel(360 + i % 80, 250 + i / 80));
        Assert.Equal((800, 600), (picture.Width, picture.Height));
        Assert.True(middle.Count(pixel => pixel is { Hue: > 160 and < 195, Green: > 120, Red: < 90 }) > 200, "There is no turquoise hero.");
    }

    [Fact]
    public void A_crowd_takes_few_draw_calls_and_allocates_next_to_nothing()
    {
        using var game = new GameProcess("--scene crowd --frames 60 --json --size 640x360 --detail low");
        game.AssertEndsWell();

        var measures = JObject.Parse(game.Output);
        Assert.Equal(60, (int)measures["frames"]!);
        Assert.InRange((double)measures["drawCalls"]!["worstOfHundred"]!, 10, 199);
        Assert.InRange((double)measures["allocatedBytes"]!["median"]!, 0, 1024);
        Assert.InRange((double)measures["workMs"]!["median"]!, 0.001, (double)measures["pictureMs"]!["median"]!);
    }
}
