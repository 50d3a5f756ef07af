using Gorvash.Engine.Motion;

namespace Gorvash.Engine.Tests.Objects;

/// Hooks, routines and tweens that destroy or move things, or fail, at the worst moment.
public sealed class UpheavalTests
{
    readonly NodeTree tree = new();
    readonly List<string> calls = [];

    [Fact]
    public void What_joins_a_branch_during_its_destruction_goes_with_it_and_what_leaves_it_lives()
    {
        var (late, rescued, latePart) = (tree.Add(new Node("Late")), new Node("Rescued"), new Probe());
        var doomed = tree.Add(new Node("Doomed"));
        doomed.Add(new Node("First")).Add(new Probe { Destroyed = () =>
        {
            late.SetParent(doomed);
            doomed.Add(latePart);
            rescued.SetParent(tree.Main.Root);
        } });
        doomed.Add(rescued);

        doomed.Destroy();
        Assert.Equal((true, true, true), (late.IsGone, latePart.IsGone, rescued.ActiveInTree));
    }

    [Fact]
    public void A_child_may_destroy_its_parent_while_it_is_destroyed()
    {
        var parent = tree.Add(new Node("Parent"));
        var child = parent.Add(new Node("Child") { new Probe { Destroyed = parent.Destroy } });
        child.Destroy();
        Assert.Equal((true, true, 0), (parent.IsGone, child.IsGone, tree.Main.Root.Children.Count));
    }

    [Fact]
    public void A_component_that_an_earlier_one_destroys_hears_no_quit()
    {
        var second = new Probe { Quit = () => calls.Add("quit") };
        tree.Add(new Node("Node") { new Probe { Quit = second.Destroy }, second });
        tree.Dispose();
        Assert.Empty(calls);
    }

    [Fact]
    public void A_scene_goes_whole_and_once_even_if_a_listener_fails_or_unloads_it_again()
    {
        using var log = Log.Capture();
        tree.Strict = false;
        var scene = tree.LoadScene("Scene", SceneMode.Additive);
        scene.Add(new Node("Node") { new Probe { Destroyed = () => calls.Add("destroyed") } });
        scene.Scope.CurrentScopeEnding += (_, _) => calls.Add("services");
        scene.Unloading += () => throw new InvalidOperationException("broken");
        scene.Unloading += scene.Unload;
        scene.Unloading += () => calls.Add("told");

        scene.Unload();
        scene.Unload();
        Assert.Equal(["told", "destroyed", "services"], calls);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_scene_that_cannot_be_built_is_not_left_half_loaded()
    {
        Assert.Throws<InvalidOperationException>(() => tree.LoadScene("Scene", SceneMode.Additive, build: scene =>
        {
            scene.Add(new Node("Node") { new Probe() });
            throw new InvalidOperationException("broken");
        }));
        Assert.Equal((null, 0), (tree.FindScene("Scene"), tree.Running<Probe>().Count));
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
        tree.Strict = false;
        var node = tree.Add(new Node("Node"));
        node.Add(new Probe()).StartRoutine(Steps());
        node.Destroy();
        tree.Run(.1f);
        Assert.Single(log.Errors);
    }

    [Fact]
    public void No_callback_runs_once_the_owner_of_its_tween_is_gone()
    {
        var (first, second, third) = (tree.Add(new Node("First")), tree.Add(new Node("Second")), tree.Add(new Node("Third")));
        first.Sequence().AppendCallback(first.Destroy).AppendCallback(() => calls.Add("same step"));
        var completed = second.After(1, () => calls.Add("completed by hand"));
        tree.Main.Root.Sequence().Append(third.After(.5f, () => calls.Add("part"))).AppendCallback(() => calls.Add("the rest"));

        second.Destroy();
        third.Destroy();
        completed.Complete();
        tree.Run(1);
        Assert.Equal(["the rest"], calls);
    }

    [Fact]
    public void A_sequence_whose_last_callback_destroys_its_owner_has_still_completed()
    {
        var node = tree.Add(new Node("Node"));
        node.Sequence().AppendInterval(.1f).AppendCallback(node.Destroy).OnComplete(() => calls.Add("completed"));
        tree.Run(1);
        Assert.Equal(["completed"], calls);
    }

    [Fact]
    public void A_delayed_part_waits_in_every_round_of_a_loop()
    {
        var (node, x) = (tree.Add(new Node("Node")), 0f);
        node.Sequence()
            .Append(node.Tween(1, t => x = t).Eased(Ease.Linear))
            .Join(node.Tween(1, t => x = 10 + t).Delayed(1))
            .Looped(2);
        tree.Run(2.5f);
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
