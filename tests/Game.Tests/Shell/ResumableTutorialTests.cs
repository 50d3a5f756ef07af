using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.Game.Tests.Backend;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Shell;

public sealed class ResumableTutorialTests : IDisposable
{
    readonly TestServer _server = new();
    readonly HeardAnalytics _analytics = [];
    readonly TestClient _client;
    int _finished;

    public ResumableTutorialTests() => _client = TestClient.SignedIn(_server, adjust: _analytics.Into);

    FilteredInputModule Filter => _client.Resolve<UIStage>().Filter;

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void It_begins_at_the_earliest_step_that_is_due_and_reports_each_step_once()
    {
        var tutorial = Tutorial("""
            "Done": { "actions": [{ "do": "ResumableTutorialStep", "tutorialStep": 1 }] },
            "Third": { "actions": [{ "do": "DueStep", "tutorialStep": 3 }] },
            "Second": { "actions": [{ "do": "DueStep", "tutorialStep": 2 }], "on": { "FINISHED": "Ask" } },
            "Fourth": { "actions": [{ "do": "DueStep", "tutorialStep": 4 }] },
            "Ask": {
              "actions": [{ "do": "FilterInput", "clickableObject": "Shop" }, { "do": "TrackTutorialStep", "tutorialStep": 2 }],
              "on": { "GO": "End" }
            },
            "End": {
              "actions": [
                { "do": "TrackTutorialStep", "tutorialStep": 3 },
                { "do": "SetTutorialProgress", "progressLevel": 100000 },
                { "do": "FinishTutorial" }
              ]
            }
            """);

        tutorial.Enable();
        Assert.Equal(("Shop", true), (Filter.ClickableObject, _client.User.IsTutorialRunning));
        _client.Until(() => _client.Resolve<IGameDynamicModel>().Progress.ContainsKey("tutorial_track_test"));

        tutorial.Node.Require<Fsm>().SendEvent("GO");
        _client.Until(() => tutorial.IsTutorialCompleted);

        Assert.Equal(["0", "1", "2", "3"], _analytics.OfType<DesignEvent>().Where(IsStep).Select(step => step.Name));
        Assert.Equal((1, false, false), (_finished, Filter.IsOn, _client.User.IsTutorialRunning));
        Assert.False(tutorial.SetProgress(50));

        static bool IsStep(DesignEvent sent) => sent.Categories is ["Tutorial", "test"];
    }

    [Fact]
    public void With_nothing_left_to_do_it_is_completed_at_once()
    {
        var tutorial = Tutorial("""  "Done": { "actions": [{ "do": "ResumableTutorialStep" }] }  """);

        tutorial.Enable();

        Assert.Equal(1, _finished);
        _client.Until(() => tutorial.IsTutorialCompleted);
    }

    [Fact]
    public void A_skip_passes_over_the_steps_from_the_earliest_that_is_due()
    {
        var tutorial = Tutorial("""
            "Done": { "actions": [{ "do": "DueStep", "tutorialStep": 1, "isDone": true }] },
            "Third": { "actions": [{ "do": "DueStep", "tutorialStep": 3, "isDone": true }] },
            "Second": { "actions": [{ "do": "DueStep", "tutorialStep": 2 }] },
            "End": { "actions": [{ "do": "FinishTutorial" }] }
            """);

        tutorial.Enable();
        tutorial.SkipTutorial();

        var steps = tutorial.Node.Require<Fsm>().States.SelectMany(state => state.Actions).OfType<DueStep>();
        Assert.Equal([3, 2], steps.Where(step => step.WasSkipped).Select(step => step.TutorialStep));
        Assert.Equal((1, false), (_finished, _client.User.IsTutorialRunning));
    }

    ResumableTutorial Tutorial(string states)
    {
        File.WriteAllText(Path.Combine(_server.Folder, "test.json"), $$"""{ "start": "Done", "states": { {{states}} } }""");
        var library = new FsmGraphLibrary(_server.Folder, typeof(ResumableTutorial).Assembly, GetType().Assembly);
        var scene = _client.Game.Tree.LoadScene("Tutorial", SceneMode.Additive, builder => builder.RegisterInstance(library));

        var tutorial = new ResumableTutorial("test") { FinishCallback = () => _finished++ };
        scene.Add(new Node("Tutorial") { new Fsm("test"), tutorial });
        return tutorial;
    }

    sealed class DueStep : ResumableTutorialStep
    {
        public bool IsDone { get; set; }

        public bool WasSkipped { get; private set; }

        public override bool ShouldResume => !IsDone;

        public override void SkipTutorialStep() => WasSkipped = true;
    }
}
