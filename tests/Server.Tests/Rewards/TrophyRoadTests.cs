using Gorvash.Economy;
using Newtonsoft.Json.Linq;

namespace Gorvash.Server.Tests;

public sealed class TrophyRoadTests : ServerTest
{
    public TrophyRoadTests() => Game["eloRewards"] = JObject.Parse("""
        {
          "START": { "id": "START", "reward_types": ["resource"], "reward_ids": ["money"], "reward_amounts": [70] },
          "FAR": { "id": "FAR", "threshold": 1, "reward_types": ["resource"], "reward_ids": ["gems"], "reward_amounts": [5] }
        }
        """);

    [Fact]
    public async Task A_reward_is_had_once_and_not_before_its_threshold()
    {
        var player = await NewPlayer();
        Task<JObject> Claim(string id) => player.Call("EloRewards/Claim", new { id });

        var reply = (await Claim("START")).Ok();

        Assert.Equal((570, 70), (reply.At<int>("player.resources.money"), reply.At<int>("prizes[0].value")));
        (await Claim("START")).Refused(RewardErrorCodes.ALREADY_CLAIMED);
        (await Claim("FAR")).Refused(RewardErrorCodes.THRESHOLD_NOT_REACHED);
        (await Claim("NOWHERE")).Refused(GameErrorCodes.StaticIdNotFound);
    }
}
