/*
 * Tests when a signed-in client asks the server again and how it corrects what it wrongly holds,
 * with rankings and friendship rewards as the cases. The requests answer through callbacks, so
 * each test steps the client with Until until a callback has set its variable.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Game.Tests.Backend;

public sealed class LeaguesTests : IDisposable
{
    readonly TestServer _server = new();

    public void Dispose() => _server.Dispose();

    [Fact]
    public void A_ranking_is_fetched_again_only_after_a_failure_or_when_it_is_old()
    {
        using var client = TestClient.SignedIn(_server);
        var board = new RankingBoard(IsLocal: true, "HERO_DIZ");
        (bool? Succeeded, int Calls) Retrieve()
        {
            bool? succeeded = null;
            client.Resolve<RankingsSystem>().Retrieve(board, _ => succeeded = true, () => succeeded = false);
            client.Until(() => succeeded is not null);
            return (succeeded, _server.Link.Count("RetrieveHeroLocalRanking"));
        }

        _server.Link.Rewrite("RetrieveHeroLocalRanking", _ => """{"result":2,"errorCode":47984}""", times: 1);
        // The spoiled first reply isn't kept, so the second call sends request 2. The third is
        // answered from the kept ranking, and the count stays at 2.
        Assert.Equal([(false, 1), (true, 2), (true, 2)], [Retrieve(), Retrieve(), Retrieve()]);
        Assert.NotNull(client.Resolve<IRankingController>().GetRanking(board.IdFor(client.Resolve<GorvashHollowkinsUserModel>().Country)));

        // Shifts the server's time instead of waiting, which makes the kept ranking old and brings
        // request 3.
        client.Resolve<ServerTimeController>().ServerReferenceTime = client.Resolve<ITimeProvider>().Time + 60;
        Assert.Equal((true, 3), Retrieve());
    }

    [Fact]
    public void A_claim_that_counted_on_a_friend_who_has_left_mends_the_list()
    {
        using var client = TestClient.SignedIn(_server);
        var track = client.Resolve<FriendshipRewardsSystem>();
        var reward = track.GetFriendshipRewards().First();
        // This friend exists only in the client's model, so the client counts one more than the
        // server does.
        client.Resolve<GorvashGameDynamicModel>().Friends!.Friends["Gone#0001"] = new GameGorvashFriendsDynamicModel();

        int? code = null;
        track.ClaimReward(reward, onFailure: refusal => code = refusal);
        client.Until(() => code is not null);

        // The server refuses the claim, and afterwards the client no longer offers the reward, as
        // the invented friend has stopped counting.
        Assert.Equal((RewardErrorCodes.STATISTICS_NOT_REACHED, false), (code, track.CanBeClaimed(reward)));
    }
}
