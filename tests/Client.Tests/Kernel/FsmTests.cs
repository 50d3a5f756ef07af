using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client.Tests.Kernel;

/// <summary>
/// Writes `Text` into the diary when it is entered. Can also raise an event then, and stay active until its callback is called.
/// </summary>
public sealed class Note(List<string> diary, Queue<Action> callbacks) : FsmStateAction
{
    public FsmVariable<string> Text { get; set; } = new("");

    public FsmEvent? Raise { get; set; }

    public bool Stays { get; set; }

    public override void OnEnter()
    {
        Event(Raise);
        diary.Add(Text.Value);
        if (Stays) callbacks.Enqueue(Finish);
        else Finish();
    }

    public override void OnUpdate() => diary.Add("tick " + Text.Value);

    public override void OnExit()
    {
        if (Stays) diary.Add("exit " + Text.Value);
    }
}

public sealed class FsmTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("graphs-").FullName;
    readonly LogCapture _log = Log.Capture();
    readonly List<string> _diary = [];
    readonly Queue<Action> _callbacks = [];
    readonly NodeTree _tree;

    public FsmTests() => _tree = new NodeTree(install: builder =>
    {
        builder.RegisterInstance(new FsmGraphLibrary(_folder, typeof(Note).Assembly));
        builder.RegisterInstance(_diary);
        builder.RegisterInstance(_callbacks);
    });

    public void Dispose()
    {
        _tree.Dispose();
        _log.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    string Graph(string name, string text)
    {
        var path = Path.Combine(_folder, name + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return name;
    }

    Node Machine(string name, string text) => new(name) { new Fsm(Graph(name, text)) };

    static string Idling(string name, string variables = "") =>
        $$"""{ start: 'S', variables: { {{variables}} }, states: { S: { actions: [{ do: 'Note', text: '{{name}}', stays: true }] } } }""";

    Fsm Start(Node node)
    {
        var machine = _tree.Add(node).Require<Fsm>();
        machine.Initialize();
        machine.Enable();
        return machine;
    }

    void Heard(params string[] expected)
    {
        Assert.Equal(expected, _diary);
        _diary.Clear();
    }

    [Fact]
    public void An_event_from_outside_runs_inside_the_send_and_one_from_inside_waits_for_the_transition()
    {
        var machine = Start(Machine("m", """
            { start: 'Idle', variables: { who: 'nobody' }, on: { RESET: 'Idle' }, states: {
                Idle: { on: { GO: 'Busy' } },
                Busy: { actions: [{ do: 'Note', text: 'first', raise: 'FAIL' }, { do: 'Note', text: '$who' }],
                        on: { FAIL: 'Failed', FINISHED: 'Idle' } },
                Failed: { actions: [{ do: 'Note', text: 'failed', stays: true }], on: { FINISHED: 'Busy' } } } }
            """));
        machine.SetString("who", "second");
        machine.SendEvent("UNHEARD_OF");
        machine.SendEvent("GO");
        Heard("first", "second", "failed");

        _callbacks.Dequeue()();
        Heard("exit failed", "first", "second", "failed");

        // A callback that comes after its state was left must have no effect.
        machine.SendEvent("RESET");
        _callbacks.Dequeue()();
        Heard("exit failed");
        Assert.Equal("Idle", machine.ActiveStateName);
    }

    [Fact]
    public void Ticks_go_to_the_first_enabled_machine_below()
    {
        Node Idler(string name) => Machine(name, Idling(name));

        var (root, a, a1, b) = (Idler("root"), Idler("a"), Idler("a1"), Idler("b"));
        root.Add(a).Add(a1);
        root.Add(b);
        var machine = Start(root);
        Assert.Equal("Main", machine.FsmEnabled);

        foreach (var next in (Node[])[root, b, a1, a])
        {
            next.Require<Fsm>().Enable();
            _diary.Clear();
            machine.Tick(0);
            Heard("tick " + (next == a ? a1 : next).Name);
        }

        machine.Disable();
        machine.Tick(0);
        Heard("exit a1", "exit a", "exit b", "exit root");
    }

    [Fact]
    public void The_example_of_the_graphs_folder_runs()
    {
        var readme = File.ReadAllText(Path.Combine(ContentFolder.Root, "graphs", "README.md"));
        var root = Machine("root", """
            { start: 'Hand', states: { Hand: { actions: [{ do: 'EnableChild', child: 'example' }], on: { READY: 'End' } }, End: {} } }
            """);
        root.Add(Machine("example", readme.Split("```")[1]["jsonc".Length..]))
            .Add(Machine("Room", "{ start: 'S', states: { S: { actions: [{ do: 'ReturnToParent' }] } } }"));
        var machine = Start(root);

        var seconds = 0f;
        for (; machine.ActiveStateName != "End" && seconds < 10; seconds += .25f)
        {
            _tree.Step(.25f);
            machine.Tick(.25f);
        }
        Assert.Equal((2.5f, "Main"), (seconds, machine.FsmEnabled));
    }

    [Fact]
    public void A_global_setter_reaches_all_and_names_who_lacks_the_variable()
    {
        var root = Machine("root", Idling("root", "n: 1"));
        root.Add(Machine("lacking", Idling("lacking", "n: 1.5")));
        var last = root.Add(Machine("last", Idling("last", "n: 1"))).Require<Fsm>();
        Start(root).SetGlobalInt("n", 7);
        Assert.Equal(7, last.GetInt("n"));
        Assert.Equal(["Fsm lacking has no variable named n"], _log.Errors);
    }

    [Fact]
    public void Sub_machines_are_loaded_once_and_on_demand()
    {
        Graph("Dialogs/Dlg_Intro", Idling("intro"));
        Graph("Dialogs/Dlg_Later", Idling("later"));
        var machine = new AsyncLoadedFsm(Graph("root", Idling("root")), "Dialogs/", "Dlg_");
        Start(new Node("root") { machine }).SetReferences(this);
        machine.EnableSubFsm("Intro");
        machine.EnableSubFsm("Intro");
        machine.EnableSubFsm("Missing");
        machine.Tick(0);
        Heard("root", "intro", "tick intro");
        Assert.Same(this, Assert.Single(machine.Node.Children).Require<AsyncLoadedFsm>().Controller);
        Assert.Equal(["No prefab found at path Dialogs/Dlg_Missing"], _log.Errors);

        var later = machine.Loader.LoadAsync("Later");
        while (!later.IsCompleted) _tree.Step(0);
        Assert.True(later.IsCompletedSuccessfully);
        Assert.False(machine.Loader.InstancesInScene["Later"].IsEnabled);
    }

    [Fact]
    public void States_that_pass_an_event_round_are_stopped()
    {
        var machine = Start(Machine("m", "{ start: 'A', states: { A: { on: { FINISHED: 'B' } }, B: { on: { FINISHED: 'A' } } } }"));
        Assert.False(machine.IsEnabled);
        Assert.Contains("circle", Assert.Single(_log.Errors));
    }

    [Theory]
    [InlineData("{ start: 'Nowhere', states: { S: {} } }", "no state 'Nowhere'")]
    [InlineData("{ start: 'S', states: { S: { on: { GO: 'Typo' } } } }", "no state 'Typo'")]
    [InlineData("{ start: 'S', states: { S: { actions: [{ do: 'FileInfo' }] } } }", "no action 'FileInfo'")]
    [InlineData("{ start: 'S', states: { S: { actions: [{ do: 'Note', txet: '' }] } } }", "txet")]
    [InlineData("{ start: 'S', variables: { n: 1 }, states: { S: { actions: [{ do: 'Note', text: '$n' }] } } }", "no String variable 'n'")]
    [InlineData("{ start: 'S', states: { S: { actions: [{ do: 'Note', raise: 'GO' }], on: { GOO: 'S' } } } }", "'GO', which leads nowhere")]
    [InlineData("{ states: {} }", "Start")]
    public void A_slip_in_a_graph_is_named_at_once(string text, string expected)
    {
        var message = Assert.Throws<InvalidDataException>(() => Start(Machine("m", text))).Message;
        Assert.Contains(expected, message);
        Assert.Contains("m.json", message);
    }

    [Fact]
    public void A_graph_waits_for_nothing_that_its_machine_never_hears()
    {
        Graph("m", """
            { start: 'S', states: { S: { on: { GO: 'T' } }, T: { actions: [{ do: 'Note', raise: 'BACK' }], on: { BACK: 'S' } } } }
            """);
        MachineGraph Hearing(string heard) => new("m") { Heard = [heard] };

        Start(new Node("m") { new Fsm(Hearing("GO")) });
        var message = Assert.Throws<InvalidDataException>(() => Start(new Node("m") { new Fsm(Hearing("GO ")) })).Message;
        Assert.Contains("Nothing raises the event 'GO'. Did you mean \"GO \"?", message);
    }
}
