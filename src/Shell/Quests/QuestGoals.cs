namespace Gorvash.Shell;

/// <summary>A band of ratings.</summary>
sealed class Arena(ArenaStaticModel template) : IModel
{
    public ArenaStaticModel Template => template;

    public string Id => template.id;
    public string? GachaOnWinId => template.gacha_on_win;

    public bool Contains(int elo) => template.min_elo <= elo && elo < template.max_elo;
}

/// <summary>Measures the goals of quests on the client. A counter or a quest that the player doesn't have counts as nothing done.</summary>
sealed class QuestGoals(
    IWarehouse<Arena> arenas,
    IWarehouse<Quest> quests,
    IWarehouse<Building> buildings,
    IWarehouse<Character> characters,
    IWarehouse<Item> items,
    IGameDynamicModel records,
    IStatisticsProvider statistics,
    UserController user)
{
    /// <summary>Returns whether a goal is met. Where a LOCAL goal starts counting matters only for the progress that is shown.</summary>
    public bool CheckGoal(string checkType, string parameter, int target) => checkType == "CHECK_QUEST_COMPLETED"
        ? quests.Find(parameter) is { IsCompleted: true }
        : Measure(checkType, parameter) >= target;

    public int GetCurrentProgress(string checkType, Quest.EContext context, string parameter, int initialValue) =>
        (Measure(checkType, parameter) ?? 0) - (context == Quest.EContext.LOCAL ? initialValue : 0);

    int? Measure(string checkType, string parameter) => checkType switch
    {
        "CHECK_RESOURCE_AMOUNT" => user.GetResourceAmount(parameter),
        "CHECK_ARENA_LEVEL" => Math.Max(0, arenas.ToList().FindLastIndex(arena => arena.Contains(user.GetElo()))),
        "CHECK_BUILDING_LEVEL" => Highest(buildings.Find(building => building.TemplateId == parameter).Select(building => building.Level)),
        "CHECK_CHARACTER_LEVEL" => Highest(characters.Find(hero => hero.TemplateId == parameter).Select(hero => hero.Level)),
        "CHECK_RESOURCE_COLLECTION_AMOUNT" => ProgressOf($"{parameter}_COLLECTED"),
        "CHECK_PROGRESS_AMOUNT" => ProgressOf(parameter),
        "CHECK_ITEM_QUANTITY" => items.Count(item => item.TemplateId == parameter),
        "CHECK_STATISTIC" => statistics.GetProgressValue(parameter, 0),
        _ => null,
    };

    int ProgressOf(string id) => records.Progress.GetValueOrDefault(id)?.CurrentLevel ?? 0;

    /// <summary>Returns the highest level as players count it, from 1. 0 if there are no levels.</summary>
    static int Highest(IEnumerable<int> levels) => levels.DefaultIfEmpty(-1).Max() + 1;
}
