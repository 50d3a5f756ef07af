using Gorvash.Client.Kernel;

namespace Gorvash.Shell.Tests;

public sealed class QuestTests
{
    readonly Quest _quest = new(
        new()
        {
            goal_check = ["CHECK_STATISTIC", "CHECK_RESOURCE"],
            goal_context = ["local", "2"],
            goal_value = [5],
            reward_gacha = "none",
        },
        new() { Id = "q" });

    [Fact]
    public void What_a_definition_leaves_out_reads_as_nothing()
    {
        Assert.Equal([Quest.EContext.LOCAL, Quest.EContext.NONE, Quest.EContext.NONE], Enumerable.Range(0, 3).Select(_quest.GetContext));
        Assert.Equal(("none", "none", ""), (_quest.GetCheckType(-1), _quest.GetResourceRewardId(0), _quest.GetParameter(0)));
        Assert.Equal((5, 0, 0, false),
            (_quest.GetTargetValue(0), _quest.GetTargetValue(1), _quest.GetInitialValue(0), _quest.HasRewardGacha));
    }

    [Fact]
    public void A_group_waits_for_quests_that_come_later()
    {
        var quests = new DataWarehouse<Quest>();
        var groups = new QuestsGroupsWarehouse(quests);
        groups.Register("g", new QuestGroup(new(), new() { Id = "g", Quests = ["q"] }));
        Assert.False(groups.ResolvePending());

        quests.Register("q", _quest);

        Assert.True(groups.ResolvePending());
        Assert.Same(_quest, groups.Find("g")!.Quests["q"]);
    }
}
