using Gorvash.Client.Kernel;
using Gorvash.Client.Meta;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Meta;

public sealed class QuestTests
{
    [Fact]
    public void A_claim_pays_a_finished_quest_once_and_reports_that()
    {
        // Without goals, a quest is finished when it is dealt.
        var game = GameDataDocument.Assemble().GameData;
        foreach (var definition in game["quests"]!.Values<JProperty>()) definition!.Value["goal_check"] = new JArray();

        var analytics = new HeardAnalytics();
        using var server = new TestServer(new GameDataDocument(game));
        using var client = TestClient.SignedIn(server, adjust: analytics.Into);
        var quests = client.Resolve<GorvashQuestsSystem>();
        var quest = quests.GetAllQuests()[0];

        List<bool> outcomes = [];
        foreach (var id in new[] { "NO_SUCH", quest.Id, quest.Id })
            quests.ClaimQuest(id, () => outcomes.Add(true), () => outcomes.Add(false));
        client.Until(() => outcomes.Count == 2);

        var paid = Assert.Single(analytics.OfType<ResourceEvent>(), sent => sent.ItemType == "Quests");
        Assert.Equal([true, false], outcomes);
        Assert.Equal(quest.Definition.reward_amount![0], client.User.Resources[paid.ResourceType].Value);
        Assert.True(quests.GetAllQuests()[0].Record.IsClaimed);
    }
}
