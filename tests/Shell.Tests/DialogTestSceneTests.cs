/*
 * Plays the dialog test scene through simulated clicks until its closing message has been logged
 * twice, which shows that it can be started again. Each round waits, asks the stage which controls
 * are in reach and clicks one of them. The scene must end with the filter off and no logged
 * problems.
 */
using Autofac;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.MatchView;

namespace Gorvash.Shell.Tests;

public sealed class DialogTestSceneTests
{
    [Theory]
    [InlineData("Script")]
    [InlineData("Graph")]
    public void Clicking_whatever_answers_leads_to_the_end_and_it_can_be_run_again(string button)
    {
        using var log = Log.Capture();
        using var tree = Showroom.NewTree();
        var sample = new DialogTestScene();
        tree.LoadScene(sample.Name, SceneMode.Single, sample.Install, sample.Build);
        var stage = tree.Main.Scope.Resolve<UIStage>();

        // The limit of 30 rounds turns a dialog that gets stuck into a failed test instead of an
        // endless loop.
        for (var press = 0; press < 30 && TimesFinished() < 2; press++)
        {
            tree.Run(1.5f);
            var controls = stage.ControlsInReach();
            // False sorts before true, so the named button comes first when it is in reach,
            // otherwise the first of the others. With no control in reach the round only waits.
            if (controls.OrderBy(each => each.Control.Node.Name != button).ToList() is not [var next, ..]) continue;

            // The two sides count Y from opposite edges of the screen, so it is mirrored.
            tree.Input.MovePointer(next.Point with { Y = tree.ScreenSize.Y - next.Point.Y });
            tree.Input.Press(Key.MouseLeft);
            tree.Step(.02f);
            tree.Input.Release(Key.MouseLeft);
            tree.Run(.5f);
        }

        Assert.Equal(2, TimesFinished());
        Assert.False(stage.Filter.IsOn);
        Assert.Empty(log.Problems);

        int TimesFinished() => log.Lines.Count(line => line.Contains("Test dialog worked!"));
    }
}
