using Gorvash.Engine.Motion;

namespace Gorvash.Engine.Tests.Objects;

/// <summary>Hooks, routines and tweens that destroy or move things, or fail, at the worst moment.</summary>
public sealed class UpheavalTests
{
    readonly NodeTree _tree = new();
    readonly List<string> _calls = [];

    [Fact]
    public void What_joins_a_branch_during_its_destruction_goes_with_it_and_what_leaves_it_lives()
    {
        var (late, rescued, latePart) = (_tree.Add(new Node("Late")), new Node("Rescued"), new Probe());
        var doomed = _tree.Add(new Node("Doomed"));
        doomed.Add(new Node("First")).Add(new Probe { Destroyed = Rearrange });
        doomed.Add(rescued);

        doomed.Destroy();
        Assert.Equal((true, true, true), (late.IsGone, latePart.IsGone, rescued.ActiveInTree));

        void Rearrange()
        {
            late.SetParent(doomed);
            doomed.Add(latePart);
            rescued.SetParent(_tree.Main.Root);
        }
    }

    [Fact]
    public void A_child_may_destroy_its_parent_while_it_is_destroyed()
    {
        var parent = _tree.Add(new Node("Parent"));
        var child = parent.Add(new Node("Child") { new Probe { Destroyed = parent.Destroy } });
        child.Destroy();
        Assert.Equal((true, true, 0), (parent.IsGone, child.IsGone, _tree.Main.Root.Children.Count));
    }

    [Fact]
    public void A_component_that_an_earlier_one_destroys_hears_no_quit()
    {
        var second = new Probe { Quit = () => _calls.Add("quit") };
        _tree.Add(new Node("Node") { new Probe { Quit = second.Destroy }, second });
        _tree.Dispose();
        Assert.Empty(_calls);
    }

    [Fact]
    public void A_scene_goes_whole_and_once_even_if_a_listener_fails_or_unloads_it_again()
    {
        using var log = Log.Capture();
        _tree.Strict = false;
        var scene = _tree.LoadScene("Scene", SceneMode.Additive);
        scene.Add(new Node("Node") { new Probe { Destroyed = () => _calls.Add("destroyed") } });
        scene.Scope.CurrentScopeEnding += (_, _) => _calls.Add("services");
        scene.Unloading += () => throw new InvalidOperationException("broken");
        scene.Unloading += scene.Unload;
        scene.Unloading += () => _calls.Add("told");

        scene.Unload();
        scene.Unload();
        Assert.Equal(["told", "destroyed", "services"], _calls);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_scene_that_cannot_be_built_is_not_left_half_loaded()
    {
        Assert.Throws<InvalidOperationException>(() => _tree.LoadScene("Scene", SceneMode.Additive, build: scene =>
        {
            scene.Add(new Node("Node") { new Probe() });
            throw new InvalidOperationException("broken");
        }));
        Assert.Equal((null, 0), (_tree.FindScene("Scene"), _tree.Running<Probe>().Count));
    }

    [Fact]
    public void A_routine_that_fails_while_it_is_cleaned_up_does_not_end_a_lenient_tree()
    {
        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Seconds(5);
            }
            finally
            {
                Fail();
            }
        }

        static void Fail() => throw new InvalidOperationException("broken");

        using var log = Log.Capture();
        _tree.Strict = false;
        var node = _tree.Add(new Node("Node"));
        node.Add(new Probe()).StartRoutine(Steps());
        node.Destroy();
        _tree.Run(.1f);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void No_callback_runs_once_the_owner_of_its_tween_is_gone()
    {
        var (first, second, third) = (_tree.Add(new Node("First")), _tree.Add(new Node("Second")), _tree.Add(new Node("Third")));
        first.Sequence().AppendCallback(first.Destroy).AppendCallback(() => _calls.Add("same step"));
        var completed = second.After(1, () => _calls.Add("completed by hand"));
        _tree.Main.Root.Sequence().Append(third.After(.5f, () => _calls.Add("part"))).AppendCallback(() => _calls.Add("the rest"));

        second.Destroy();
        third.Destroy();
        completed.Complete();
        _tree.Run(1);
        Assert.Equal(["the rest"], _calls);
    }

    [Fact]
    public void A_sequence_whose_last_callback_destroys_its_owner_has_still_completed()
    {
        var node = _tree.Add(new Node("Node"));
        node.Sequence().AppendInterval(.1f).AppendCallback(node.Destroy).OnComplete(() => _calls.Add("completed"));
        _tree.Run(1);
        Assert.Equal(["completed"], _calls);
    }

    [Fact]
    public void A_delayed_part_waits_in_every_round_of_a_loop()
    {
        var (node, x) = (_tree.Add(new Node("Node")), 0f);
        node.Sequence()
            .Append(node.Tween(1, t => x = t).Eased(Ease.Linear))
            .Join(node.Tween(1, t => x = 10 + t).Delayed(1))
            .Looped(2);
        _tree.Run(2.5f);
        Assert.Equal(.5f, x, 2);
    }

    sealed class Probe : Component
    {
        public Action? Destroyed { get; init; }
        public Action? Quit { get; init; }

        protected override void OnQuit() => Quit?.Invoke();
        protected override void OnDestroyed() => Destroyed?.Invoke();
    }
}
