using Gorvash.Engine;

namespace Gorvash.Shell.Tests;

public class WarehouseTests
{
    sealed record Link(string? Next);

    sealed class Chain : DataWarehouse<Link>
    {
        public override bool ResolveReferences(Link model) => model.Next is null || Find(model.Next) is not null;
    }

    [Fact]
    public void A_warehouse_retries_what_refers_ahead()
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
