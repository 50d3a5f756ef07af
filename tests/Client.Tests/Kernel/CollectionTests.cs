using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client.Tests.Kernel;

public class CollectionTests : ITimeProvider
{
    public int Time { get; set; } = 100;

    [Fact]
    public void APriorityQueueSorts()
    {
        var random = new Random(7);
        for (var length = 0; length < 40; length++)
        {
            var values = random.GetItems([1, 2, 3, 4, 5, 6, 7, 8, 9], length);
            var queue = new PriorityQueue<int>((a, b) => a - b).EnqueueArray(values);
            Assert.Equal($"[{string.Join(",", values.Order())}]", queue.ToString());
            Assert.Equal(values.Order().Append(0), Enumerable.Range(0, length + 1).Select(_ => queue.Dequeue()));
        }
    }

    [Fact]
    public void ATreeRefusesTwinsAndStrangers()
    {
        var tree = new BinaryTree<int>();
        Array.ForEach([5, 3, 8], tree.Insert);
        Assert.Equal("Duplicated item 3", Assert.Throws<DuplicateItemException>(() => tree.Insert(3)).Message);
        Assert.Equal("Not found4", Assert.Throws<ItemNotFoundException>(() => tree.Remove(4)).Message);
        tree.RemoveMin();
        Assert.Equal((2, 5, 8, 0), (tree.Count, tree.FindMin(), tree.FindMax(), tree.Find(3)));
    }

    [Fact]
    public void ElementsExpireAndTheirRecordsFollowTheList()
    {
        var list = new ExpirablePartialUniqueList<string>(this, 60) { "a" };
        Time = 159;
        Assert.Equal((false, true), (list.IsExpired("a"), list.IsPartial("a")));
        Time = 160;
        Assert.True(list.IsExpired("a"));
        Assert.Throws<DuplicateItemException>(() => list.Add("a"));

        list[0] = "b";
        Assert.Equal(60, list.CalculateTimeToExpire("b"));
        Assert.Throws<ItemNotFoundException>(() => list.IsExpired("a"));
    }

    sealed record Link(string? Next);

    sealed class Chain : DataWarehouse<Link>
    {
        public override bool ResolveReferences(Link model) => model.Next is null || Find(model.Next) is not null;
    }

    [Fact]
    public void AWarehouseRetriesWhatRefersAhead()
    {
        using var log = Log.Capture();
        var chain = new Chain();
        chain.RegisterAndResolve("a", new Link("b"));
        Assert.False(chain.ResolvePending());

        chain.RegisterAndResolve("b", new Link(null));
        Assert.Equal(0, chain.FailedElements.Count);

        chain.Register("a", new Link("intruder"));
        Assert.Equal("b", chain.Find("a")!.Next);
        Assert.Single(log.Problems);

        chain.Unregister("b");
        Assert.False(chain.ResolveAllReferences());
        Assert.Equal(1, chain.FailedElements.Count);
    }
}
