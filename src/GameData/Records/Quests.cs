namespace Gorvash.GameData;

/// A quest: its goals and its rewards, each a set of parallel lists.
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
