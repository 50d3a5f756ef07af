using Autofac;
using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;

namespace Gorvash.Game.Tests.Meta;

/// <summary>Client and server count whole seconds, each on its own clock, so the client's midnight can come up to a second early.</summary>
public sealed class MidnightTests : IDisposable
{
    static readonly DateTimeOffset Evening = new(2030, 1, 1, 23, 0, 0, TimeSpan.Zero);

    readonly StoppedClock _serversClock = new() { Now = Evening }, _clientsClock = new() { Now = Evening };
    readonly TestServer _server;
    readonly TestClient _client;

    public MidnightTests()
    {
        _server = new TestServer(clock: _serversClock);
        _clientsClock.Now += TimeSpan.FromSeconds(.9);
        _client = TestClient.SignedIn(
            _server, adjust: setup => setup with { Install = builder => builder.RegisterInstance<TimeProvider>(_clientsClock) });
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void The_new_offers_are_asked_for_when_the_server_has_them()
    {
        var offers = _client.Resolve<OffersSystem>();

        Pass(TimeSpan.FromSeconds(3599.5));
        Assert.Equal(0, _server.Link.Count("Offer/Refresh"));

        Pass(TimeSpan.FromSeconds(1));
        Assert.Equal(1, _server.Link.Count("Offer/Refresh"));
        Assert.All(offers.Offers.Values, offer => Assert.True(offers.TimeLeft(offer) > 0));
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_no_news_from_the_player_once_it_is_put_right()
    {
        var rankings = _client.Resolve<RankingsSystem>();
        _clientsClock.Now += TimeSpan.FromHours(26);
        rankings.Retrieve(new RankingBoard(), _ => { });
        Pass(TimeSpan.Zero);
        Assert.True(rankings.Expired(new RankingBoard()));

        // This waits until calls have been answered that were sent again with the server's time.
        Pass(TimeSpan.Zero);
        string[] calls = ["Offer/Refresh", "SeasonPass/Refresh"];
        int[] asked = [.. calls.Select(_server.Link.Count)];
        Pass(TimeSpan.FromSeconds(3601));
        Assert.All(asked.Zip(calls), call => Assert.True(_server.Link.Count(call.Second) > call.First, call.Second));
    }

    [Fact]
    public void A_gem_pack_is_free_again_when_the_server_says_so_too()
    {
        var packs = _client.Resolve<GemPackSystem>();
        var pack = _client.Resolve<GorvashGameStaticModel>().inApps.Values.First();
        var taken = 0;

        foreach (var wait in new[] { TimeSpan.Zero, TimeSpan.FromDays(pack.every_days - 1, seconds: 3599, milliseconds: 500) })
        {
            Pass(wait);
            packs.Take(pack, () => taken++);
        }

        Pass(TimeSpan.Zero);
        Assert.Equal(1, _server.Link.Count("Buy/InApp"));

        Pass(TimeSpan.FromSeconds(1));
        packs.Take(pack, () => taken++);
        Pass(TimeSpan.Zero);
        Assert.Equal(2, taken);
    }

    /// <summary>Moves both clocks. When this returns, all calls have been answered that the client sent before and after that.</summary>
    void Pass(TimeSpan time)
    {
        _client.Call<CallEcho>();
        _serversClock.Now += time;
        _clientsClock.Now += time;
        _client.Game.Tree.Run(.1f);
        _client.Call<CallEcho>();
    }
}
