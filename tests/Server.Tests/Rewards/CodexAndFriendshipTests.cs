using Gorvash.Economy;
using Gorvash.Load;
using Newtonsoft.Json.Linq;
using static Gorvash.Economy.RewardErrorCodes;

namespace Gorvash.Server.Tests;

public sealed class CodexAndFriendshipTests : ServerTest
{
    const string Coins = """ "rewards": ["resource"], "reward_ids": ["money"], "reward_amounts": [70] """;

    public CodexAndFriendshipTests()
    {
        Game["codexRewards"] = JObject.Parse($$"""
            { "JAR": { "id": "JAR", "statistic": "RELIC_DISCOVERED", "statistic_value": 1, {{Coins}} } }
            """);
        Game["friendshipRewards"] = JObject.Parse($$"""{ "PAL": { "id": "PAL", "friends_amount": 1, {{Coins}} } }""");
    }

    [Fact]
    public async Task A_codex_reward_is_had_once_and_only_by_whoever_made_the_discovery()
    {
        var (finder, other) = (await NewPlayer(), await NewPlayer());
        static Task<JObject> Claim(WireClient player, string id = "JAR") => player.Call("CodexRewards/Claim", new { id });

        (await Claim(finder)).Refused(STATISTICS_NOT_REACHED);
        await Server.Dispatcher.Visit(finder.PlayerId, (_, player) => player.Data.Statistics["RELIC_DISCOVERED"].IntValue = 1);
        var reply = await Claim(finder);

        Assert.Equal((570, true), (reply.Purse().Money, reply.At<bool>("dynamicData.codexRewards.JAR.claimed")));
        (await Claim(finder)).Refused(ALREADY_CLAIMED);
        (await Claim(other)).Refused(STATISTICS_NOT_REACHED);
        (await Claim(finder, "NOWHERE")).Refused(GameErrorCodes.StaticIdNotFound);
    }

    [Fact]
    public async Task A_friendship_reward_takes_friends_that_are_still_there_and_making_up_does_not_pay_again()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        static Task<JObject> Claim(WireClient player) => player.Call("FriendshipRewards/Claim", new { id = "PAL" });
        Task SetFriends(bool areFriends) => Server.Dispatcher.Visit(one.PlayerId, (call, player) =>
        {
            if (areFriends) new Friendships(call).Add(player, call.Players.Get(other.PlayerId));
            else new Friendships(call).Remove(player, call.Players.Get(other.PlayerId));
            return areFriends;
        });

        await SetFriends(true);
        Assert.Equal(570, (await Claim(one)).Purse().Money);

        await SetFriends(false);
        (await Claim(other)).Refused(STATISTICS_NOT_REACHED);

        await SetFriends(true);
        (await Claim(one)).Refused(ALREADY_CLAIMED);
    }
}
