namespace Gorvash.Menus;

/// In the order in which the sort button goes through them.
enum eHeroSortingType { RANK, LEVEL, TOKENS_PROGRESS, TROPHIES }

static class HeroSorting
{
    public static eHeroSortingType Next(this eHeroSortingType type) =>
        (eHeroSortingType)(((int)type + 1) % Enum.GetValues<eHeroSortingType>().Length);

    /// Lower comes first, and the player's own heroes before all others.
    public static (bool IsLocked, bool LacksQuest, int Value) KeyOf(
        HeroSelectionCardUIModel card, eHeroSortingType type, bool questsFirst) =>
        (!card.IsUnlocked, questsFirst && !card.HasQuest, ValueOf(card, type));

    static int ValueOf(HeroSelectionCardUIModel card, eHeroSortingType type) => type switch
    {
        eHeroSortingType.RANK => -card.Progress.RankLevel,
        eHeroSortingType.LEVEL => -card.Progress.HeroLevel,
        eHeroSortingType.TROPHIES => -card.Progress.TrophiesAmount,
        _ => card.LevelUpCost?.Where(part => part.Resource == eResource.POWER_TOKENS).Sum(part => part.Amount) ?? int.MaxValue,
    };
}
