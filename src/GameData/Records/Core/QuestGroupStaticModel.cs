namespace Gorvash.GameData;

/// Quests that are on offer together. Dates are server time in whole seconds.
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
