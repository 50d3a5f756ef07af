using Gorvash.Economy;

namespace Gorvash.Client;

/// The player's live records by id. Replies are poured into these tables, and services change them ahead of the server.
public interface IGameDynamicModel
{
    OrderedDictionary<string, PlayerDynamicModel> Players { get; }

    /// The main character among them.
    OrderedDictionary<string, CharacterDynamicModel> Characters { get; }

    OrderedDictionary<string, ItemDynamicModel> Items { get; }
    OrderedDictionary<string, BuildingDynamicModel> Buildings { get; }
    OrderedDictionary<string, InventoryDynamicModel> Inventories { get; }

    /// By template id.
    OrderedDictionary<string, ProgressDynamicModel> Progress { get; }

    OrderedDictionary<string, GorvashQuestDynamicModel> Quests { get; }
    OrderedDictionary<string, QuestGroupDynamicModel> QuestGroups { get; }
    OrderedDictionary<string, StatisticsDynamicModel> Statistics { get; }
    OrderedDictionary<string, ChestDynamicModel> PlayerChests { get; }
    OrderedDictionary<string, ChestDynamicModel> FreeChests { get; }

    // A reply replaces these five whole: read them afresh each time.
    OrderedDictionary<string, SaleDynamicModel> Sales { get; }
    OrderedDictionary<string, IncrementalSaleDynamicModel> IncrementalSales { get; }
    InBoxModel? Inbox { get; }
    GameGorvashFriendsModel? Friends { get; }
    SuggestedFriendsModel? SuggestedFriends { get; }

    CharacterDynamicModel? GetMainCharacter();

    InventoryDynamicModel? GetInventoryByTemplateId(string templateId);

    /// -1 without a record.
    int GetProgressLevel(string templateId);

    /// Empties the tables; inbox and friends stay.
    void Clear();
}
