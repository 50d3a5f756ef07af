namespace Gorvash.Engine.Tests.Objects;

public sealed class RoutineTests
{
    readonly NodeTree _tree = new();
    readonly List<string> _calls = [];

    [Fact]
    public void It_starts_at_once_and_each_wait_keeps_its_own_clock()
    {
        IEnumerator<Wait> Inner()
        {
            Note("inner");
            yield return Wait.Frames(2);
        }
        IEnumerator<Wait> Outer()
        {
            Note("start");
            yield return Wait.Frames(2);
            yield return Wait.For(Inner());
            Note("outer");
            yield return Wait.Seconds(0.2f);
            Note("game");
        }
        _tree.Clock.Scale = 0.5f;

        var routine = _tree.StartRoutine(Outer());
        _tree.Run(1, 0.1f);

        Assert.Equal(["start@0", "inner@2", "outer@4", "game@8"], _calls);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void It_ends_for_good_when_its_node_goes_inactive()
    {
        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                Note("went on");
            }
            finally
            {
                Note("cleaned up");
            }
        }
        var owner = _tree.Add(new Node("Owner")).Add(new Owner());
        owner.StartRoutine(Steps());

        owner.Node.Active = false;
        owner.Node.Active = true;
        _tree.Run(0.3f, 0.1f);

        Assert.Equal(["cleaned up@1"], _calls);
    }

    void Note(string what) => _calls.Add($"{what}@{_tree.Clock.Frame}");

    sealed class Owner : Component;
}
