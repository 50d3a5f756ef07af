using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Game.Tests.Backend;
using Gorvash.GameData;
using Newtonsoft.Json.Linq;

namespace Gorvash.Game.Tests.Meta;

public sealed class QuestTests
{
    [Fact]
    public void A_claim_pays_a_finished_quest_once_and_reports_that()
    {
        var analytics = new HeardAnalytics();
        using var server = ServerOfFinishedQuests();
        using var client = TestClient.SignedIn(server, adjust: analytics.Into);
        var quests = client.Resolve<GorvashQuestsSystem>();
        var quest = quests.GetAllQuests()[0];
        var balance = client.User.Resources[quest.Definition.reward_resource![0]];
        var before = balance.Value;

        List<bool> outcomes = [];
        foreach (var id in new[] { "NO_SUCH", quest.Id, quest.Id })
            quests.ClaimQuest(id, () => outcomes.Add(true), () => outcomes.Add(false));
        client.Until(() => outcomes.Count == 2);

        var paid = Assert.Single(analytics.OfType<ResourceEvent>(), sent => sent.ItemType == "Quests");
        Assert.Equal([true, false], outcomes);
        Assert.Equal(quest.Definition.reward_resource[0], paid.ResourceType);
        Assert.Equal(quest.Definition.reward_amount![0], balance.Value - before);
        Assert.True(quests.GetAllQuests()[0].Record.IsClaimed);
    }

    [Fact]
    public void A_group_by_itself_claims_from_the_same_server()
    {
        using var server = ServerOfFinishedQuests();
        using var client = TestClient.SignedIn(server);
        var dealt = client.Resolve<GorvashQuestsSystem>().GetAllQuests()[0];
        var (groupId, id) = (dealt.GroupId, dealt.Id);
        var ports = new QuestPorts(new Dictionary<string, GoalChecker>(), new GorvashQuestPersistentService());
        using var quests = new QuestSystem(
            client.Resolve<IGameStaticModel>(), client.Resolve<IGameDynamicModel>(), client.Resolve<CallFactory>(), ports);
        quests.Initialize([groupId]);
        var group = quests.GetQuestGroup(groupId)!;

        List<string?> claimed = [];
        foreach (var each in new[] { "NO_SUCH", id, id }) group.ClaimWithRewards(each, (quest, _) => claimed.Add(quest?.Id));
        client.Until(() => claimed.Count == 3);

        Assert.Equal([null, id, null], claimed);
        Assert.True(group.Quests[id].IsClaimed);
    }

    /// <summary>Returns a server whose quests have no goals, so that they are finished from the start.</summary>
    static TestServer ServerOfFinishedQuests()
    {
        var game = GameDataDocument.Assemble().GameData;
        foreach (var definition in game["quests"]!.Values<JProperty>()) definition!.Value["goal_check"] = new JArray();
        return new TestServer(new GameDataDocument(game));
    }
}
