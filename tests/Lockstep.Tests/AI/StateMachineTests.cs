/*
 * Drives one state machine through ticks and events, and reads from `Total` which entry actions
 * ran and in what order. The constructor starts the agent, so every test begins in Idle with 12
 * already written. The graph has a parent state, Awake, with two children, which lets the tests
 * tell a move inside the parent from one that enters it from outside.
 */
using System.Text;

namespace Gorvash.Lockstep.Tests;

public sealed class StateMachineTests : IDisposable
{
    const string Day = """
        [{ "$type": "HFSMRoot", "Path": "Day", "States": [
            { "Name": "Awake", "OnEnter": [{ "$type": "WriteDigit", "Digit": 1 }],
              "Transitions": [{ "To": "Asleep", "After": 2 }, { "To": "Startled", "Event": "Bang" }],
              "Children": [
                { "Name": "Idle", "OnEnter": [{ "$type": "WriteDigit", "Digit": 2 }], "Transitions": [{ "To": "Busy", "Event": "Call" }] },
                { "Name": "Busy", "OnEnter": [{ "$type": "WriteDigit", "Digit": 3 }],
                  "Transitions": [{ "To": "Idle", "When": { "$type": "IsWeighed" } }] }] },
            { "Name": "Asleep", "OnEnter": [{ "$type": "WriteDigit", "Digit": 4 }], "Transitions": [{ "To": "Busy", "Event": "Call" }] },
            { "Name": "Startled", "OnEnter": [{ "$type": "Shout" }, { "$type": "WriteDigit", "Digit": 9 }],
              "Transitions": [{ "To": "Asleep", "Event": "Shout" }] }] }]
        """;

    readonly Toy _toy = new() { Assets = Day };
    readonly Frame _frame;
    readonly EntityRef _entity;

    public StateMachineTests()
    {
        _frame = _toy.NewFrame();
        _entity = _frame.Create();
        _frame.Set(_entity, new HFSMAgent { Root = AssetRef<HFSMRoot>.Static("Day") });
        Agent.Start(_frame, _entity);
    }

    /// <summary>
    /// Returns a reference, so that calls change the component in the frame and not a copy of it.
    /// </summary>
    ref HFSMAgent Agent => ref _frame.Get<HFSMAgent>(_entity);

    /// <summary>The state, and one digit for every action that has run.</summary>
    (string?, long) Progress => (Agent.CurrentState(_frame), _frame.Globals<ToyGlobals>().Total);

    [Fact]
    public void Entry_actions_run_once_from_the_outside_in()
    {
        // Awake writes 1 and its first child Idle writes 2. The ticks add nothing.
        Tick(30);
        Assert.Equal(("Idle", 12), Progress);
    }

    [Fact]
    public void Events_act_at_once_and_decisions_on_the_tick_without_leaving_the_parent()
    {
        Trigger("Nonsense");
        Trigger("Call");
        Tick(5);
        // The unknown event is ignored. Call adds only a 3, since Awake is not entered again.
        Assert.Equal(("Busy", 123), Progress);
        // The new component has no effect until the next tick asks the decision.
        _frame.Set(_entity, new Weight(1));
        Tick(5);
        Assert.Equal(("Idle", 1232), Progress);
    }

    [Fact]
    public void A_parents_clock_runs_through_its_children_and_it_is_entered_again_from_outside()
    {
        Tick(100);
        Trigger("Call");
        Tick(21);
        // Busy has had only 21 ticks, but Awake has had 121, enough for its two seconds. Call did
        // not reset the parent's clock.
        Assert.Equal(("Asleep", 1234), Progress);
        Trigger("Call");
        Tick(100);
        // Call from Asleep enters Awake (1) and goes straight to Busy (3), past the default child.
        // The clock starts at zero again, so 100 more ticks do not end it.
        Assert.Equal(("Busy", 123413), Progress);
    }

    [Fact]
    public void An_action_that_moves_the_machine_on_ends_the_entry()
    {
        // Startled shouts first, which moves the machine to Asleep and writes 4. Its own 9 must
        // then never be written.
        Trigger("Bang");
        Assert.Equal(("Asleep", 124), Progress);
    }

    /// <summary>
    /// Each case spoils one name in the good graph: a transition loses its target, or two states
    /// share a name.
    /// </summary>
    [Theory]
    [InlineData("\"To\": \"Startled\"", "\"To\": \"Started\"", "transition to 'Started'")]
    [InlineData("\"Name\": \"Busy\"", "\"Name\": \"Idle\"", "two states named 'Idle'")]
    public void A_graph_with_a_mistake_is_refused(string right, string wrong, string complaint) =>
        Assert.Contains(complaint, Assert.Throws<WireException>(() => _toy.AssetSerializer.Deserialize(Day.Replace(right, wrong))).Message);

    public void Dispose()
    {
        _frame.Dispose();
        _toy.Dispose();
    }

    void Trigger(string name) => Agent.TriggerEvent(_frame, _entity, Encoding.UTF8.GetBytes(name));

    void Tick(int count)
    {
        for (var tick = 0; tick < count; tick++) Agent.Update(_frame, _entity);
    }

    sealed class WriteDigit : AIAction
    {
        public int Digit { get; set; }

        public override void Execute(Frame frame, EntityRef entity) =>
            frame.Globals<ToyGlobals>().Total = frame.Globals<ToyGlobals>().Total * 10 + Digit;
    }

    sealed class Shout : AIAction
    {
        /// <summary>
        /// Raises the event while the entry actions of the current state are still running.
        /// </summary>
        public override void Execute(Frame frame, EntityRef entity) => frame.Get<HFSMAgent>(entity).TriggerEvent(frame, entity, "Shout"u8);
    }

    sealed class IsWeighed : HFSMDecision
    {
        public override bool Decide(Frame frame, EntityRef entity) => frame.Has<Weight>(entity);
    }
}
