using System.Numerics;
using Gorvash.Engine.Motion;

namespace Gorvash.Engine.Tests.Motion;

public sealed class TweenTests
{
    readonly NodeTree tree = new();
    readonly List<string> calls = [];
    readonly Node node;
    float x, y;

    public TweenTests() => node = tree.Add(new Node("Node"));

    [Fact]
    public void Parts_play_where_they_were_put_and_start_from_the_value_of_that_moment()
    {
        node.Sequence()
            .Append(X(10, 1))
            .Append(X(20, 1))
            .Join(node.Tween(() => y, value => y = value, 4, 2).Eased(Ease.Linear))
            .InsertCallback(0.5f, Note("inserted"))
            .AppendCallback(Note("last"))
            .PrependInterval(1)
            .PrependCallback(Note("first"))
            .OnComplete(Note("complete"));

        tree.Run(2.5f, 0.25f);
        Assert.Equal((15, 1), (x, y));
        tree.Run(2, 0.25f);

        Assert.Equal((20, 4), (x, y));
        Assert.Equal(["first@0.25", "inserted@1.5", "last@4", "complete@4"], calls);
    }

    [Theory]
    [InlineData(true, 20, "inner@0.5 complete@0.5 over@0.5")]
    [InlineData(false, 5, "over@0.5")]
    public void Complete_runs_what_remains_and_kill_does_not(bool complete, float expected, string said)
    {
        var inner = node.Sequence().Append(X(20, 1)).AppendCallback(Note("inner"));
        node.Sequence().Append(X(10, 1)).Append(inner).OnComplete(Note("complete")).OnKill(Note("over"));
        tree.Run(0.5f, 0.25f);

        node.KillTweens(complete);
        tree.Run(3, 0.25f);

        Assert.Equal((expected, said), (x, string.Join(' ', calls)));
        Assert.False(inner.IsActive);
    }

    [Fact]
    public void An_empty_sequence_completes_in_the_next_step_and_a_started_one_takes_no_more()
    {
        node.Sequence().OnComplete(Note("empty"));
        var running = node.Sequence().AppendInterval(1);
        Assert.Empty(calls);

        tree.Step(0.25f);

        Assert.Equal(["empty@0.25"], calls);
        Assert.Throws<InvalidOperationException>(() => running.AppendInterval(1));
    }

    [Theory]
    [InlineData(LoopMode.Restart, 2.5f, 8, 2)]
    [InlineData(LoopMode.Yoyo, 7.5f, 0, 1)]
    public void A_looped_sequence_starts_over_or_comes_back(LoopMode mode, float inSecondRound, float atEnd, int callbacks)
    {
        node.Sequence().Append(X(10, 1)).AppendCallback(Note("top")).Append(X(8, 0.5f)).Delayed(0.5f).Looped(2, mode);

        tree.Run(mode == LoopMode.Yoyo ? 2.75f : 2.25f, 0.25f);
        Assert.Equal(inSecondRound, x);
        tree.Run(3, 0.25f);

        Assert.Equal((atEnd, callbacks), (x, calls.Count));
    }

    [Fact]
    public void A_callback_may_complete_or_kill_its_own_sequence()
    {
        Sequence completed = node.Sequence(), killed = node.Sequence();
        completed.AppendCallback(completed.Complete).AppendInterval(5).AppendCallback(Note("reached")).OnComplete(Note("complete"));
        killed.AppendCallback(killed.Kill).AppendCallback(Note("never"));

        tree.Run(1, 0.25f);

        Assert.Equal(["reached@0.25", "complete@0.25"], calls);
    }

    [Fact]
    public void Pauses_stopped_game_time_and_a_destroyed_owner_hold_a_tween()
    {
        var tween = X(10, 1).InRealTime();
        node.After(0.1f, Note("game time"));
        tree.Clock.Scale = 0;
        tree.Step(0.25f);
        tween.Pause();
        tree.Step(0.25f);
        tween.Resume();
        tree.Step(0.25f);
        node.Destroy();
        tree.Step(0.25f);

        Assert.Equal((5, false), (x, tween.IsActive));
        Assert.Empty(calls);
    }

    [Fact]
    public void Overlapping_shakes_leave_the_node_where_it_was()
    {
        var killed = node.Shake(1, Vector3.One);
        tree.Run(0.13f);
        node.Shake(0.5f, Vector3.One);
        Assert.NotEqual(Vector3.Zero, node.LocalPosition);
        killed.Kill();
        tree.Run(1);

        Assert.True(node.LocalPosition.Length() < 1e-5f);
    }

    [Fact]
    public void Every_ease_runs_from_nothing_to_all_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
            for (var i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.03f, $"{ease} at {i}");
        Assert.Equal(1.1f, Ease.OutBack.At(0.58f), 2);
    }

    [Fact]
    public void An_animator_follows_its_parameters_and_tells_when_a_marked_state_is_left()
    {
        var animator = node.Add(new Animator { Joints = { node }, Speed = 2 });
        var layer = animator.AddLayer("Base");
        layer.State("Idle");
        layer.State("Walk");
        layer.State("Hop", new Clip("Hop", 2, time => node.LocalPosition += Vector3.UnitY * time)).Marked = true;
        layer.OnTrigger(null, "Hop", "Hop", fade: 0);
        layer.AtEnd("Hop", "Idle", fade: 0);
        layer.Transition("Idle", "Walk", a => a.GetBool("Moving"));
        animator.MarkedStateLeft += state => Note(state)();

        animator.SetTrigger("Hop");
        animator.SetBool("Moving", true);
        tree.Run(0.75f, 0.25f);
        Assert.Equal(1, node.LocalPosition.Y);
        tree.Run(0.75f, 0.25f);

        Assert.Equal(["Hop@1.25"], calls);
        Assert.Equal(("Walk", 0), (animator.CurrentState(), node.LocalPosition.Y));
    }

    Tween X(float to, float seconds) => node.Tween(() => x, value => x = value, to, seconds).Eased(Ease.Linear);

    Action Note(string what) => () => calls.Add(FormattableString.Invariant($"{what}@{tree.Clock.RealTime}"));
}
