/*
 * Runs a small behaviour tree on a toy frame, one update per tick, and reads the order of its
 * actions from the digits in `Total`. The nested node classes are named by the asset text and
 * write those digits. The alarm is an ordinary input that the test sets before each update, so a
 * case is just a string of ticks.
 */
namespace Gorvash.Lockstep.Tests;

public class BehaviourTreeTests
{
    // Every action appends a digit to the match's `Total`, which shows what ran in which order.
    const string Assets = """
        [{ "$type": "AIBlackboardInitializer", "Path": "Temper", "Values": { "patience": 3 } },
         { "$type": "BTRoot", "Path": "Tree", "Node": { "$type": "BTSelector",
           "Services": [{ "$type": "Ring", "Interval": 0.075 }],
           "Children": [
             { "$type": "IsAlarmed", "Child": { "$type": "Work", "Digit": 9 } },
             { "$type": "BTSequence", "Children": [{ "$type": "Work", "Digit": 1 }, { "$type": "Work", "Digit": 2, "IsLong": true }] }] } }]
        """;

    /// <summary>
    /// In the first case the ticks write 12, 2, 2 and 12: the long leaf takes three updates, then
    /// the tree starts again. In the second, the alarm writes 9 on tick three, and tick four starts
    /// over with 12. In the third, the service first rings on tick five, ahead of that tick's 9,
    /// which is why the four-tick cases show no 7.
    /// </summary>
    [Theory]
    [InlineData("....", 122212)]
    [InlineData("..!.", 122912)]
    [InlineData("!!!!!!", 9999799)]
    public void A_running_branch_goes_on_until_an_earlier_one_interrupts_it_and_then_starts_over(string alarms, long expected)
    {
        using var toy = new Toy { Assets = Assets };
        using var frame = toy.NewFrame();
        var entity = frame.Create();
        // The long leaf reads its patience from here when it is entered.
        frame.GetOrAdd<AIBlackboard>(entity).Fill(frame, frame.StaticAssets.Find<AIBlackboardInitializer>("Temper")!);
        frame.GetOrAdd<BTAgent>(entity).Start(frame, AssetRef<BTRoot>.Static("Tree"));

        foreach (var alarm in alarms)
        {
            frame.Globals<ToyGlobals>().Inputs[0] = alarm == '!' ? 1 : 0;
            frame.Get<BTAgent>(entity).Update(frame, entity);
        }

        Assert.Equal(expected, frame.Globals<ToyGlobals>().Total);
        Assert.Empty(toy.Logged);
    }

    [Fact]
    public void A_condition_without_a_child_is_refused_as_it_is_read()
    {
        using var toy = new Toy { Assets = """[{ "$type": "BTRoot", "Path": "Tree", "Node": { "$type": "IsAlarmed" } }]""" };

        // Assets are read while the context is made, so the mistake shows before there is a frame.
        Assert.Contains("'Tree' lacks a node under IsAlarmed", Assert.Throws<WireException>(toy.NewContext).Message);
    }

    static void Write(Frame frame, int digit) => frame.Globals<ToyGlobals>().Total = frame.Globals<ToyGlobals>().Total * 10 + digit;

    sealed class IsAlarmed : BTDecorator
    {
        protected override bool Check(in BTContext context) => context.Frame.Globals<ToyGlobals>().Inputs[0] == 1;
    }

    sealed class Ring : BTService
    {
        protected override void OnUpdate(in BTContext context) => Write(context.Frame, 7);
    }

    sealed class Work : BTLeaf
    {
        static readonly BlackboardKey Patience = new("patience");

        public int Digit { get; set; }
        public bool IsLong { get; set; }

        protected internal override int SlotCount => 1;

        /// <summary>
        /// Sets the count anew on each entry, so an interrupted leaf does not resume with what was
        /// left.
        /// </summary>
        protected override void OnEnter(in BTContext context) => Slot(context) = IsLong ? context[Patience] : 1;

        protected override BTStatus OnUpdate(in BTContext context)
        {
            Write(context.Frame, Digit);
            // With a patience of 3, the updates leave 2, 1 and 0, and the last one succeeds.
            return (Slot(context) -= 1) > 0 ? BTStatus.Running : BTStatus.Success;
        }
    }
}
