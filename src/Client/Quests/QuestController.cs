using System.Globalization;
using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

/// One of the player's quests. Replies change its record in place.
public sealed record QuestController(string GroupId, GorvashQuestDynamicModel Record, QuestStaticModel Definition)
{
    public string Id => Record.Id ?? "";

    public eQuestType Type => QuestRules.TypeOf(GroupId);

    /// How far its first goal has come.
    public int CurrentGoalValue =>
        int.TryParse(Record.VisualProgress.Row(0)?.Split('/')[0], CultureInfo.InvariantCulture, out var amount) ? amount : 0;
}
