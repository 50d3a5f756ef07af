namespace Gorvash.Lockstep.Tests;

public class SignalTests
{
    interface ISignalOnKnock : ISignal
    {
        void OnKnock(Frame frame, int depth);
    }

    sealed class Door(string name, List<string> heard) : SystemBase, ISignalOnKnock
    {
        public override void Tick(Frame frame) => heard.Add(name);

        public void OnKnock(Frame frame, int depth)
        {
            heard.Add(name + depth);
            if (name == "b" && depth == 0) Knock(frame, 1);
        }
    }

    static void Knock(Frame frame, int depth)
    {
        foreach (var receiver in frame.Signals.To<ISignalOnKnock>()) receiver.OnKnock(frame, depth);
    }

    [Theory]
    [InlineData(true, "a0 b0 a1 b1 c1 c0 a b c")]
    [InlineData(false, "a0 c0 a c")]
    public void Signals_nest_and_go_in_list_order_to_the_systems_whose_groups_are_enabled(bool groupEnabled, string expected)
    {
        var heard = new List<string>();
        using var toy =
            new Toy { Systems = () => [new Door("a", heard), new SystemGroup("inner", new Door("b", heard)), new Door("c", heard)] };
        using var frame = toy.NewFrame();

        frame.SetEnabled<SystemGroup>(groupEnabled);
        Knock(frame, 0);
        frame.Advance([]);

        Assert.Equal(expected, string.Join(' ', heard));
    }
}
