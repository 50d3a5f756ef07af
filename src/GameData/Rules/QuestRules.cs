using Gorvash.Economy;

namespace Gorvash.GameData;

public enum eQuestType { DAILY, SEASON_STANDARD, SEASON_PREMIUM, SPECIAL }

/// <summary>The rules for quests that client and server share.</summary>
public static class QuestRules
{
    /// <summary>A goal that counts only what has happened since the quest appeared.</summary>
    public const string SCOPE_QUEST = "QUEST";

    /// <summary>A goal that counts the whole statistic.</summary>
    public const string SCOPE_GLOBAL = "GLOBAL";

    public static bool CountsStatistic(string? check) => check is "CHECK_STATISTIC" or "CHECK_SEASON_PASS_STATISTIC";

    public static eQuestType GetQuestType(string groupId) =>
        groupId.Contains("PREMIUM") ? eQuestType.SEASON_PREMIUM
        : groupId.Contains("DAILY") ? eQuestType.DAILY
        : groupId.Contains("SPECIAL") ? eQuestType.SPECIAL
        : eQuestType.SEASON_STANDARD;

    /// <summary>Returns the id of the hero that the quest has to be played with, or null if any will do.</summary>
    public static string? CheckIsHeroQuest(this QuestStaticModel quest, GorvashGameStaticModel game) =>
        game.gorvashCharacters.Keys.FirstOrDefault(hero => quest.goal_parameter?.Any(goal => goal.Contains(hero)) == true);

    /// <summary>Returns the amounts from which the goals of a quest count, if it appears now.</summary>
    public static int[] StartAmounts(this QuestStaticModel quest, Func<string, int> statistic) =>
        [.. (quest.goal_parameter ?? []).Select((name, goal) => quest.goal_context.Row(goal) == SCOPE_QUEST ? statistic(name) : 0)];

    /// <summary>Writes the progress of every goal into the record. A goal whose check is unknown is never met.</summary>
    public static void Measure(this QuestStaticModel quest, QuestDynamicModel record, int[]? starts, Func<string, int> statistic) =>
        quest.Measure(record, goal =>
            CountsStatistic(quest.goal_check.Row(goal)) ? statistic(quest.goal_parameter.Row(goal)) - starts.Row(goal) : 0);

    /// <summary>Writes the progress of every goal into the record. `amountOf` returns how far a goal has come, by its index.</summary>
    public static void Measure(this QuestStaticModel quest, QuestDynamicModel record, Func<int, int> amountOf)
    {
        var goals = Enumerable.Range(0, quest.goal_check?.Length ?? 0).Select(Count).ToList();
        record.Progress = [.. goals.Select(goal => goal.Target > 0 ? (float)goal.Amount / goal.Target : 0)];
        record.VisualProgress = [.. goals.Select(goal => FormattableString.Invariant($"{goal.Amount}/{goal.Target}"))];
        record.GoalCompleted = [.. goals.Select(goal => goal.Target > 0 && goal.Amount == goal.Target)];
        record.IsCompleted = record.GoalCompleted.All(isMet => isMet);

        (int Amount, int Target) Count(int goal)
        {
            var target = quest.goal_value.Row(goal);
            return (Math.Min(amountOf(goal), target), target);
        }
    }
}
