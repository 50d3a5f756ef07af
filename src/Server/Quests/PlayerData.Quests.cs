/*
 * Adds the quest tables to PlayerData, read on first use and stored by its Save.
 */
namespace Gorvash.Server;

sealed partial class PlayerData
{
    public Dictionary<string, GorvashQuestDynamicModel> Quests => Records<GorvashQuestDynamicModel>(Wire.Tables.Quests);

    public Dictionary<string, QuestGroupDynamicModel> QuestGroups => Records<QuestGroupDynamicModel>(Wire.Tables.QuestGroups);
}
