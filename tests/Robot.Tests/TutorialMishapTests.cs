using System.Numerics;
using Autofac;
using Gorvash.Client;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData.Tests;
using Gorvash.Menus;
using Gorvash.Sim;

namespace Gorvash.Robot.Tests;

/// <summary>Whatever goes wrong in a tutorial, the player must get to a lobby that works.</summary>
public sealed class TutorialMishapTests
{
    const string Throws = """{ "do": "HasTarget", "target": null }""", Done = "\"Done\": { \"actions\": [";

    [Theory]
    [InlineData("Walk into the golden ring")]
    [InlineData("40 seconds")]
    public void A_hero_who_falls_in_the_first_match_still_gets_a_name(string lesson)
    {
        var report = Outing.Run(new Options { Journey = new Improvised(Fall, isNewcomer: true) });

        Assert.True(report.Ok && report.Warnings.Count == 0, report.Text());

        async Task Fall(Player player)
        {
            await player.FollowFirstMatch(until: () => player.Machine.Shows(lesson));
            var runner = player.Machine.Client.Resolve<SimulationRunner>();
            runner.TickPlayed += frame =>
            {
                foreach (var hero in frame.With<Character, Health>())
                    if (!frame.Get<Health>(hero).IsDead) HealthSystem.EntityDefeated(frame, hero);
            };

            await player.See("Defeat");
            await player.PlayFirstMatch();
        }
    }

    [Theory]
    [InlineData("\"start\": \"Begin\"", "\"start\": ")]
    [InlineData("{ \"do\": \"EnterTutorialGameplayScene\" }", "{ \"do\": \"EnterTutorialGameplayScene\" }, " + Throws)]
    [InlineData("{ \"do\": \"ShowJoystickTutorial\" }", Throws)]
    public void A_first_match_that_breaks_gives_way_to_the_name(string sound, string broken) =>
        WalkBroken("graphs/tutorials/TUTORIAL_GAMEPLAY.json", sound, broken, async player =>
        {
            await player.PlayFirstMatch();
            await player.Press("Settings");
            await player.WaitFor("SettingsMenu");
            Assert.False(player.Machine.IsInMatch);
        });

    [Theory]
    [InlineData(Throws + "] }, \"Unreached\": { \"actions\": [")]
    [InlineData("], \"on\": { \"FINISHED\": \"Done\" } }, \"Unreached\": { \"actions\": [")]
    public void A_graph_that_throws_or_goes_round_in_a_circle_is_given_up_for_good(string broken) =>
        WalkBroken("graphs/tutorials/TUTORIAL_ELO_REWARDS.json", Done, Done + broken, async player =>
        {
            await player.BecomeVeteran();
            await player.Forget([eTutorial.TUTORIAL_ELO_REWARDS]);
            await player.Press("Settings");
            await player.Back();
            await new FirstHour(player).Live();
        });

    [Fact]
    public void The_commands_that_no_script_uses_yet_work_in_a_match()
    {
        const string Script = """
            {DARK_SCREEN SHOW}
            {POINT_GAMEPLAY AT (0,0)}
            {PARTICLE PLAY SPARKS TUTORIAL_RING}
            {WAIT 1}
            {POINT_GAMEPLAY HIDE}
            {DARK_SCREEN HIDE}
            FIRST_MATCH_GREETING
            """;

        var report = WalkChanged("dialogs/tutorials/first-match/greeting.txt", "FIRST_MATCH_GREETING", Script, async player =>
        {
            await player.Press("Continue");
            await player.Until(() => player.Fingertip is not null, "the hand");
            await player.Wait(.4f);
            Assert.InRange(Vector2.Distance(player.Fingertip!.Value, player.Machine.Tree.ScreenSize / 2), 0, 2);
            Assert.Contains(player.Machine.Tree.Running<UIParticles>(), effect => effect.Count > 0);

            await player.Until(() => player.CanPress("NextLine"), "the greeting");
            Assert.Null(player.Fingertip);
            await player.PlayFirstMatch();
        });

        Assert.True(report.Ok && report.Warnings.Count == 0, report.Text());
    }

    void WalkBroken(string file, string sound, string broken, Func<Player, Task> steps)
    {
        var report = WalkChanged(file, sound, broken, steps);

        Assert.True(report is { Errors: [{ Times: 1 } error], Stuck: [] } && error.What.Contains("given up"), report.Text());
    }

    /// <summary>Runs the steps as a newcomer, with a copy of the content in which one passage of a file is replaced.</summary>
    Report WalkChanged(string file, string passage, string replacement, Func<Player, Task> steps)
    {
        using var content = new ContentCopy();
        content.Replace(file, passage, replacement);

        Action<ContainerBuilder> install = builder => builder.RegisterInstance(new ContentFiles(content.Root));
        var staging = new Staging { Adapt = setup => setup with { Install = setup.Install + install } };
        return Outing.Run(new Options { Journey = new Improvised(steps, staging, isNewcomer: true) });
    }
}
