namespace Gorvash.GameData.Tests;

/// <summary>Quests that pay the same must take about the same effort.</summary>
public sealed class QuestWorkTests
{
    const double MostApart = 2;

    /// <summary>
    /// How much a match of a good player counts for each goal, as an average over the leagues. `robot --journey career` prints these
    /// figures. Only the wins are those of a decent player.
    /// </summary>
    static readonly Dictionary<string, double> AMatch = new()
    {
        ["PLAY"] = 1, ["WIN"] = .3, ["SURVIVE"] = .6, ["CHARACTER_KILLED"] = 1.4,
        ["DEFEAT_ENEMIES"] = 124, ["APPLY_DAMAGE"] = 7400, ["TRIGGER_DEFINITIVE"] = 8.9, ["BUY_GAMEPLAY_STORE"] = 8.9,
    };

    static readonly GorvashGameStaticModel Game = GorvashGameStaticModel.From(GameDataDocument.Assemble());

    public static TheoryData<string> Groups => [.. Game.questGroups.Keys];

    [Theory]
    [MemberData(nameof(Groups))]
    public void Quests_with_the_same_reward_ask_for_like_work(string group)
    {
        foreach (var alike in Game.questGroups[group].quests!.Select(id => Game.quests[id]).GroupBy(quest => quest.reward_amount![0]))
        {
            var inMatches = alike.OrderBy(Matches).ToList();
            var (least, most) = (inMatches[0], inMatches[^1]);
            Assert.True(Matches(most) <= MostApart * Matches(least),
                $"{most.id} takes {Matches(most):0.#} matches and {least.id} only {Matches(least):0.#}, for {alike.Key} each.");
        }
    }

    static double Matches(QuestStaticModel quest)
    {
        var goal = quest.goal_parameter![0];
        return quest.goal_value![0] / AMatch.Single(count => goal.StartsWith(count.Key + "_", StringComparison.Ordinal)).Value;
    }
}
