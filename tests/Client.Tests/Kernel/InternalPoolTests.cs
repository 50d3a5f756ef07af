/*
 * Exercises InternalPool inside a real NodeTree: it adopts what the container already holds,
 * reuses free instances, grows when none is left and copes with one that was destroyed. Template
 * supplies the nodes that the pool has to make itself.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public sealed class InternalPoolTests : IDisposable
{
    sealed class Fruit : Component;

    readonly NodeTree _tree = new();

    static Node Template() => new("Fruit") { new Fruit() };

    public void Dispose() => _tree.Dispose();

    [Fact]
    public void A_pool_adopts_then_reuses_the_earliest_free_and_grows_by_one()
    {
        var container = _tree.Add(new Node("Container") { Template() });
        var adopted = container.GetInChildren<Fruit>();
        var pool = new InternalPool<Fruit>(Template, container, 2);
        Assert.All(container.Children, child => Assert.False(child.Active));

        Fruit[] spawned = [pool.Spawn(), pool.Spawn(), pool.Spawn()];
        // The pool starts with two, the adopted one and one from Template. The third Spawn finds
        // none free, so Size becomes 3.
        Assert.Equal((adopted, 3), (spawned[0], pool.Size));

        // Moved out of the container on purpose: Despawn has to bring it back and switch it off.
        spawned[1].Node.SetParent(_tree.Main.Root);
        pool.Despawn(spawned[2]);
        pool.Despawn(spawned[1]);
        Assert.Equal((container, false), (spawned[1].Node.Parent, spawned[1].Node.Active));
        // spawned[2] was returned first, yet spawned[1] comes out, so the place in the pool
        // decides and not the order of return.
        Assert.Same(spawned[1], pool.Spawn());

        pool.Dispose();
        Assert.Empty(container.Children);
        Assert.True(pool.Spawn().Node.Active);
    }

    [Fact]
    public void A_destroyed_free_instance_does_not_make_the_pool_grow_for_ever()
    {
        var container = _tree.Add(new Node("Container"));
        var pool = new InternalPool<Fruit>(Template, container, 2);
        container.Children[0].Destroy();
        for (var i = 0; i < 10; i++) pool.Despawn(pool.Spawn());
        Assert.Single(container.Children);
    }
}
