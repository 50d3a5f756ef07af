/*
 * Checks who hears when an animator enters or leaves a marked state. Informers beside the animator
 * pass the news to a listener on their own node or, if there is none, to one above it.
 */
using Gorvash.Engine;
using Gorvash.Engine.Motion;

namespace Gorvash.Shell.Tests;

public class AnimationInformerTests
{
    sealed class Listener(List<string> diary) : Component, IAnimationStartedListener, IAnimationFinishedListener
    {
        public void OnAnimationStarted(string state) => diary.Add($"{Node.Name} +{state}");

        public void OnAnimationFinished(string state) => diary.Add($"{Node.Name} -{state}");
    }

    [Fact]
    public void Listeners_above_hear_of_marked_states_unless_the_animators_node_has_its_own()
    {
        using var tree = new NodeTree();
        List<string> diary = [];
        var animator = new Animator();
        var layer = animator.AddLayer("Base");
        layer.State("Idle", null);
        layer.State("Pop", null).Marked = true;
        var toy = new Node("toy") { animator, new AnimationStartedInformer(), new AnimationFinishedInformer() };
        tree.Add(new Node("widget") { new Listener(diary), toy });

        animator.Play("Pop");
        // Pop has started with no listener on toy, so widget heard of it. From here on toy has its
        // own and hears the end instead.
        toy.Add(new Listener(diary));
        // Idle is not marked, so starting it adds no line; only the end of Pop does.
        animator.Play("Idle");
        Assert.Equal(["widget +Pop", "toy -Pop"], diary);
    }
}
