using Gorvash.Client;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Game.Tests.Backend;

public sealed class SocialTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    /// <summary>Waits for the outcome. Returns the error code, or null if there was no error.</summary>
    static int? Outcome(TestClient client, Action<FriendsSystem, Action, Action<int>> ask)
    {
        var (ended, code) = (false, (int?)null);
        ask(client.Resolve<FriendsSystem>(), () => ended = true, error => (ended, code) = (true, error));
        client.Until(() => ended);
        return code;
    }

    [Fact]
    public void Two_players_become_friends_and_part_again()
    {
        using var ann = TestClient.SignedIn(_server, "ann");
        using var bob = TestClient.SignedIn(_server, "bob");
        var (records, bobsNick) = (bob.Resolve<IGameDynamicModel>(), bob.User.Nick.Value);
        ann.Call<CallUpdateNick>(call => call.Nick = "Ann");

        Assert.Equal(ErrorCodes.FriendsInvalidUser, Outcome(ann, (friends, ok, fail) => friends.InviteFriend("Nobody#0000", ok, fail)));
        Assert.Null(Outcome(ann, (friends, ok, fail) => friends.InviteFriend(bobsNick, ok, fail)));
        Assert.Null(Outcome(bob, (friends, ok, fail) => friends.RefreshFriends(ok, fail)));

        var message = Assert.Single(records.Inbox!.Messages).Value;
        Assert.StartsWith("Ann#", message.From);

        Assert.Null(Outcome(bob, (friends, ok, fail) => friends.AcceptFriend(message.From, message.Id, ok, fail)));
        Assert.Equal((0, ann.User.Id), (records.Inbox.MessageCount, records.Friends!.GorvashFriends[message.From].Id));

        Assert.Null(Outcome(ann, (friends, ok, fail) => friends.DeleteFriends([bobsNick], ok, fail)));
        Assert.Null(Outcome(bob, (friends, ok, fail) => friends.RefreshFriends(ok, fail)));
        Assert.Empty(records.Friends.GorvashFriends);
    }

    [Fact]
    public void Progress_is_there_at_the_next_start()
    {
        using (var first = TestClient.SignedIn(_server)) first.Call<CallProgressSet>(call =>
            (call.Chapter, call.CurrentLevel) = ("INTRO", 3));
        using var second = TestClient.SignedIn(_server);

        Assert.Equal(3, second.Resolve<IGameDynamicModel>().GetProgressLevel("INTRO"));
    }

    [Fact]
    public void A_refreshed_ranking_lands_in_the_cache()
    {
        using var client = TestClient.SignedIn(_server);
        _server.Link.Rewrite("RefreshRanking", _ => """{"result":1,"rankingData":{"rankings":{"world":{"ranking":[{"nick":"Ann"}]}}}}""");
        var rankings = client.Resolve<IRankingController>();

        Assert.Null(Outcome(client, (_, ok, fail) => rankings.RefreshRanking("world", ok, () => fail(0))));

        Assert.Equal(("Ann", false), (rankings.GetRanking("world")!.GetRankingItem(0).Nick, rankings.IsRankingExpired("world")));
    }
}
