using System.Numerics;
using Gorvash.Engine.Motion;

namespace Gorvash.Engine.Tests.Motion;

public sealed class TweenTests
{
    readonly NodeTree _tree = new();
    readonly List<string> _calls = [];
    readonly Node _node;
    float _x, _y;

    public TweenTests() => _node = _tree.Add(new Node("Node"));

    [Fact]
    public void Parts_play_where_they_were_put_and_start_from_the_value_of_that_moment()
    {
        _node.Sequence()
            .Append(X(10, 1))
            .Append(X(20, 1))
            .Join(_node.Tween(() => _y, value => _y = value, 4, 2).Eased(Ease.Linear))
            .InsertCallback(0.5f, Note("inserted"))
            .AppendCallback(Note("last"))
            .PrependInterval(1)
            .PrependCallback(Note("first"))
            .OnComplete(Note("complete"));

        _tree.Run(2.5f, 0.25f);
        Assert.Equal((15, 1), (_x, _y));
        _tree.Run(2, 0.25f);

        Assert.Equal((20, 4), (_x, _y));
        Assert.Equal(["first@0.25", "inserted@1.5", "last@4", "complete@4"], _calls);
    }

    [Theory]
    [InlineData(true, 20, "inner@0.5 complete@0.5 over@0.5")]
    [InlineData(false, 5, "over@0.5")]
    public void Complete_runs_what_remains_and_kill_does_not(bool complete, float expected, string said)
    {
        var inner = _node.Sequence().Append(X(20, 1)).AppendCallback(Note("inner"));
        _node.Sequence().Append(X(10, 1)).Append(inner).OnComplete(Note("complete")).OnKill(Note("over"));
        _tree.Run(0.5f, 0.25f);

        _node.KillTweens(complete);
        _tree.Run(3, 0.25f);

        Assert.Equal((expected, said), (_x, string.Join(' ', _calls)));
        Assert.False(inner.IsActive);
    }

    [Fact]
    public void An_empty_sequence_completes_in_the_next_step_and_a_started_one_takes_no_more()
    {
        _node.Sequence().OnComplete(Note("empty"));
        var running = _node.Sequence().AppendInterval(1);
        Assert.Empty(_calls);

        _tree.Step(0.25f);

        Assert.Equal(["empty@0.25"], _calls);
        Assert.Throws<InvalidOperationException>(() => running.AppendInterval(1));
    }

    [Theory]
    [InlineData(LoopMode.Restart, 2.5f, 8, 2)]
    [InlineData(LoopMode.Yoyo, 7.5f, 0, 1)]
    public void A_looped_sequence_starts_over_or_comes_back(LoopMode mode, float inSecondRound, float atEnd, int callbacks)
    {
        _node.Sequence().Append(X(10, 1)).AppendCallback(Note("top")).Append(X(8, 0.5f)).Delayed(0.5f).Looped(2, mode);

        _tree.Run(mode == LoopMode.Yoyo ? 2.75f : 2.25f, 0.25f);
        Assert.Equal(inSecondRound, _x);
        _tree.Run(3, 0.25f);

        Assert.Equal((atEnd, callbacks), (_x, _calls.Count));
    }

    [Fact]
    public void A_callback_may_complete_or_kill_its_own_sequence()
    {
        Sequence completed = _node.Sequence(), killed = _node.Sequence();
        completed.AppendCallback(completed.Complete).AppendInterval(5).AppendCallback(Note("reached")).OnComplete(Note("complete"));
        killed.AppendCallback(killed.Kill).AppendCallback(Note("never"));

        _tree.Run(1, 0.25f);

        Assert.Equal(["reached@0.25", "complete@0.25"], _calls);
    }

    [Fact]
    public void Pauses_stopped_game_time_and_a_destroyed_owner_hold_a_tween()
    {
        var tween = X(10, 1).InRealTime();
        _node.After(0.1f, Note("game time"));
        _tree.Clock.Scale = 0;
        _tree.Step(0.25f);
        tween.Pause();
        _tree.Step(0.25f);
        tween.Resume();
        _tree.Step(0.25f);
        _node.Destroy();
        _tree.Step(0.25f);

        Assert.Equal((5, false), (_x, tween.IsActive));
        Assert.Empty(_calls);
    }

    [Fact]
    public void Overlapping_shakes_leave_the_node_where_it_was()
    {
        var killed = _node.Shake(1, Vector3.One);
        _tree.Run(0.13f);
        _node.Shake(0.5f, Vector3.One);
        Assert.NotEqual(Vector3.Zero, _node.LocalPosition);
        killed.Kill();
        _tree.Run(1);

        Assert.True(_node.LocalPosition.Length() < 1e-5f);
    }

    [Fact]
    public void Every_ease_runs_from_nothing_to_all_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            for (var i = 0; i < 10_000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 10_000f) - ease.At(i / 10_000f)) < 0.03f, $"{ease} at {i}");
        Assert.Equal(1.1f, Ease.OutBack.At(0.58f), 2);
    }

    [Fact]
    public void An_animator_follows_its_parameters_and_tells_when_a_marked_state_is_left()
    {
        var animator = _node.Add(new Animator { Joints = { _node }, Speed = 2 });
        var layer = animator.AddLayer("Base");
        layer.State("Idle");
        layer.State("Walk");
        layer.State("Hop", new Clip(2, time => _node.LocalPosition += Vector3.UnitY * time)).Marked = true;
        layer.OnTrigger(null, "Hop", "Hop", fade: 0);
        layer.AtEnd("Hop", "Idle", fade: 0);
        layer.Transition("Idle", "Walk", a => a.GetBool("Moving"));
        animator.MarkedStateLeft += state => Note(state)();

        animator.SetTrigger("Hop");
        animator.SetBool("Moving", true);
        _tree.Run(0.75f, 0.25f);
        Assert.Equal(1, _node.LocalPosition.Y);
        _tree.Run(0.75f, 0.25f);

        Assert.Equal(["Hop@1.25"], _calls);
        Assert.Equal(("Walk", 0), (animator.CurrentState(), _node.LocalPosition.Y));
    }

    Tween X(float to, float seconds) => _node.Tween(() => _x, value => _x = value, to, seconds).Eased(Ease.Linear);

    Action Note(string what) => () => _calls.Add(FormattableString.Invariant($"{what}@{_tree.Clock.RealTime}"));
}
