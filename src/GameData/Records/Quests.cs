namespace Gorvash.GameData;

/// <summary>A quest: its goals and its rewards, each a set of parallel lists.</summary>
public class QuestStaticModel
{
    public string id = "";
    public bool resolved_at_server;
    public string? description;
    public string[]? reward_resource;
    public int[]? reward_amount;
    public string[]? goal_check;
    public string[]? goal_context;
    public string[]? goal_parameter;
    public int[]? goal_value;
    public string? reward_gacha;
    public string? reward_chest;
    public int xp;
}

/// <summary>A quest of this game.</summary>
public sealed class GorvashQuestStaticModel : QuestStaticModel;

/// <summary>Quests that are on offer together. Dates are server time in whole seconds.</summary>
public class QuestGroupStaticModel
{
    public string id = "";
    public int start_date;
    public int end_date;
    public bool active_on_register;
    public int active_quests;
    public string? manager;
    public string[]? quests;
    public string? manager_parameter;
}

/// <summary>A quest group of this game.</summary>
public sealed class GorvashQuestGroupStaticModel : QuestGroupStaticModel
{
    public string? type;
}
