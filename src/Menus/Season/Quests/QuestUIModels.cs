namespace Gorvash.Menus;

/// A quest with a hero shows the hero's face in place of its icon.
sealed record QuestUIModel(string Desc, string QuestIconName, int CurrentGoalValue, int TotalGoalValue, IResourceUIModel Reward)
{
    public eQuestType QuestType { get; init; }
    public string? HeroId { get; init; }
    public bool IsNew { get; init; }

    /// It counts, but pays only with the premium pass.
    public bool IsLocked { get; init; }

    public bool IsPremiumQuest => QuestType == eQuestType.SEASON_PREMIUM;
}

/// `Cooldown` gives the seconds until more quests come, or, where `AreMoreComing` is off, until these run out.
sealed record SeasonQuestGroupUIModel(IReadOnlyList<QuestUIModel> Quests, Func<int> Cooldown, bool AreMoreComing = true);
