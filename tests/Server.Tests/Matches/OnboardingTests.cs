/*
 * Plays the onboarding matches out of turn, in turn and twice, and follows the money and the index
 * of the last match. The constructor puts the matches and their reward into Game before the test
 * makes its player.
 */
using Newtonsoft.Json.Linq;
using static Gorvash.Economy.RewardErrorCodes;

namespace Gorvash.Server.Tests;

public sealed class OnboardingTests : ServerTest
{
    public OnboardingTests()
    {
        // LATE is written first but has the higher index, so the turn must come from the index and
        // not from the order in the data. The gap between 1 and 5 must not block it.
        Game["onboardingMatches"] = JObject.Parse("""
            { "LATE": { "id": "LATE", "index": 5 }, "FIRST": { "id": "FIRST", "index": 1, "rewards": ["COINS"] } }
            """);
        Game["onboardingMatchesRewards"] = JObject.Parse("""
            { "COINS": { "id": "COINS", "type": "Resource", "name": "money", "amount": 70 } }
            """);
    }

    [Fact]
    public async Task Each_match_pays_once_and_in_its_turn()
    {
        var player = await NewPlayer();
        Task<JObject> Complete(string id) => player.Call("Onboarding/CompleteMatch", new { id });

        (await Complete("LATE")).Refused(THRESHOLD_NOT_REACHED);
        (await Complete("NOWHERE")).Refused(Economy.GameErrorCodes.StaticIdNotFound);
        var reply = await Complete("FIRST");

        // The player's 500 money and the reward of 70 make 570.
        Assert.Equal((570, 1), (reply.Purse().Money, reply.At<int>("dynamicData.lastOnboardingMatchIndex")));
        (await Complete("FIRST")).Refused(ALREADY_CLAIMED);
        Assert.Equal(5, (await Complete("LATE")).At<int>("dynamicData.lastOnboardingMatchIndex"));
    }
}
