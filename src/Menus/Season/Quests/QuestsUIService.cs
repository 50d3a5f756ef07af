/*
 * Turns quest controllers into models for the widgets and keeps a saved flag for each quest that
 * the player has seen. `OpenQuests` is the common source: the group models, the count of new
 * quests and the marking as seen all start from it. The alert condition shows that count, which
 * drops to zero once `SetQuestNewAsViewed` has run, until new quests arrive.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using static Gorvash.GameData.StatisticsConstants;

namespace Gorvash.Menus;

/// <summary>Builds the models of quests, and stores which quests the player has seen.</summary>
sealed class QuestsUIService(
    GorvashQuestsSystem quests,
    SeasonPassEventsSystem seasons,
    GorvashGameStaticModel game,
    Preferences preferences,
    ITimeProvider time,
    Texts texts)
{
    const string SeenPrefix = "NEW_QUEST_";

    /// <summary>
    /// Searched from the top by prefix, and the first match wins, so a longer prefix has to stand
    /// before a shorter one that it begins with.
    /// </summary>
    static readonly (string Goal, string Icon)[] GoalIcons =
    [
        (PLAY_PREFIX, "icon_heroes"), (WIN_PREFIX, "currency_trophy"), (SURVIVE_PREFIX, "icon_heart"),
        (DEFEAT_ENEMIES_PREFIX, "currency_soul"), (APPLY_DAMAGE_PREFIX, "icon_sword"), (TRIGGER_DEFINITIVE_PREFIX, "icon_bolt"),
        (BUY_GAMEPLAY_STORE_PREFIX, "icon_shop"), (CHARACTER_KILLED, "icon_skill_fist"),
    ];

    /// <summary>Quests that have neither been claimed nor ended.</summary>
    public IEnumerable<QuestController> OpenQuests =>
        quests.GetAllQuests().Where(quest => !quest.Record.IsClaimed && quest.Record.EndTime >= time.Time);

    public bool HeroHaveQuests(string heroId) =>
        OpenQuests.Any(quest => !quest.Record.IsCompleted && quest.Definition.CheckIsHeroQuest(game) == heroId);

    public int GetNewQuestsAmount() => OpenQuests.Count(IsQuestNew);

    public void SetQuestNewAsViewed()
    {
        foreach (var quest in OpenQuests) preferences.Set(Seen(quest), true);
        // Keeps the flags of all quests that the system still knows, claimed ones too, and drops
        // those of quests that are gone, so the flags don't pile up.
        preferences.DeleteOthers(SeenPrefix, quests.GetAllQuests().Select(Seen));
        preferences.TrySave();
    }

    public SeasonQuestGroupUIModel GetGroupModel(params eQuestType[] types)
    {
        // The earliest end among the types counts for the whole group. At least one type must be
        // given, since `Min` has no result for an empty list of numbers.
        var next = types.Min(quests.GetEndTime);
        var models = OpenQuests.Where(quest => types.Contains(quest.Type)).Select(GetModel);
        // The function reads the clock at each call: with an end at 1000 and the time at 940 it
        // returns 60. Without an active season the comparison with null is false, so
        // `AreMoreComing` is false.
        return new([.. models], () => next - time.Time, AreMoreComing: next < seasons.CurrentActiveSeasonPass?.EndDate);
    }

    public QuestUIModel GetModel(QuestController quest)
    {
        var definition = quest.Definition;
        var goal = definition.goal_parameter.Row(0) ?? "";
        var target = definition.goal_value.Row(0);
        var words = texts.In("QUESTS");
        var key = $"{goal}_DESC";
        // A target of 1 uses the singular text if there is one: a goal `X` then reads `X_DESC_ONE`
        // instead of `X_DESC`.
        if (target == 1 && words.Has($"{key}_ONE")) key += "_ONE";
        var description = words.Get(key, MoneyUtils.ToReadableMoney(target));
        // Without a match the default tuple has a null icon, which falls back to the general one.
        var icon = GoalIcons.FirstOrDefault(entry => goal.StartsWith(entry.Goal, StringComparison.Ordinal)).Icon ?? "icon_quests";
        var reward = new BasicResourceUIModel(definition.reward_resource.Row(0), definition.reward_amount.Row(0));
        return new(description, icon, quest.CurrentGoalValue, target, reward)
        {
            QuestType = quest.Type,
            HeroId = definition.CheckIsHeroQuest(game),
            IsNew = IsQuestNew(quest),
            IsLocked = quest.Type == eQuestType.SEASON_PREMIUM && !seasons.IsPremiumPassUnlocked,
        };
    }

    static Setting<bool> Seen(QuestController quest) => new(SeenPrefix + quest.Id, false);

    /// <summary>
    /// A completed quest doesn't count as new, even if the player has never seen it.
    /// </summary>
    bool IsQuestNew(QuestController quest) => !quest.Record.IsCompleted && !preferences.Get(Seen(quest));
}

sealed class QuestsAmountAlertIndicatorWidgetCondition(QuestsUIService quests) : IAlertIndicatorCondition
{
    public bool ShouldIndicatorBeVisible => GetAlertAmount() > 0;

    public int GetAlertAmount() => quests.GetNewQuestsAmount();
}
