using Newtonsoft.Json;

namespace Gorvash.Economy.Tests;

public sealed class RankingControllerTests
{
    [Fact]
    public void A_reply_refreshes_only_the_rankings_it_carries()
    {
        var clock = new SecondsClock();
        var cache = new Cache(clock);
        Assert.True(cache.IsRankingExpired("world"));

        JsonConvert.PopulateObject("""{"rankings":{"world":{"ranking":[{"id_user":"a"}]},"home":{"ranking":[{},{}],"score":9}}}""", cache);
        clock.Seconds = 1799;
        JsonConvert.PopulateObject("""{"rankings":{"home":{"ranking":[{}]}}}""", cache);
        Assert.False(cache.IsRankingExpired("world"));

        clock.Seconds = 1800;
        Assert.Equal((true, false), (cache.IsRankingExpired("world"), cache.IsRankingExpired("home")));
        Assert.Equal("a", cache.GetRanking("world")!.GetRankingItem(0).Id);
        Assert.Equal((1, 0), (cache.GetRanking("home")!.GetRankingCount(), cache.GetRanking("home")!.Score));
    }

    sealed class Cache(TimeProvider clock) : RankingController<GorvashRankingModel>(new RankingSettings(), clock)
    {
        public override void RefreshRanking(string id, Action? onSuccess = null, Action? onError = null) => onError?.Invoke();
    }

    sealed class SecondsClock : TimeProvider
    {
        public long Seconds { get; set; }

        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Seconds;
    }
}
