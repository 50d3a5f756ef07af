using Gorvash.Economy;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>The general kinds of static data, by id. The lists of ids are in the document's order.</summary>
public interface IGameStaticModel
{
    /// <summary>Raised with the error's text by every look-up that finds nothing.</summary>
    event Action<string>? MissingStatic;

    IEnumerable<string> Crcs { get; }
    IEnumerable<string> InApps { get; }
    IEnumerable<string> InGames { get; }
    IEnumerable<string> Resources { get; }
    IEnumerable<string> Characters { get; }
    IEnumerable<string> Levelings { get; }
    IEnumerable<string> Items { get; }
    IEnumerable<string> Buildings { get; }
    IEnumerable<string> Inventories { get; }
    IEnumerable<string> Configurations { get; }
    IEnumerable<string> GachaSpins { get; }
    IEnumerable<string> Bundles { get; }
    IEnumerable<string> Arenas { get; }
    IEnumerable<string> QuestGroups { get; }
    IEnumerable<string> Quests { get; }
    IEnumerable<string> Chests { get; }

    string GetCrc(string? id);
    InAppStaticModel? GetInApp(string? id);
    InGameStaticModel? GetInGame(string? id);
    ResourceStaticModel? GetResource(string? id);
    CharacterStaticModel? GetCharacter(string? id);
    ItemStaticModel? GetItem(string? id);
    BuildingStaticModel? GetBuilding(string? id);
    InventoryStaticModel? GetInventory(string? id);
    GachaSpinStaticModel? GetGachaSpin(string? id);
    BundleModel? GetBundleModel(string? id);
    ArenaStaticModel? GetArena(string? id);
    QuestGroupStaticModel? GetQuestGroup(string? id);
    QuestStaticModel? GetQuest(string? id);
    ChestStaticModel? GetChest(string? id);
    IReadOnlyDictionary<string, LevelingStaticModel> GetLeveling();
    ConfigurationStaticModel? GetConfiguration();
    ResourceStaticModel[] GetResourcesArray();
    string? GetPremiumResourceId();

    /// <summary>Replaces all tables by those under the document's "gameData". If anything in it is unreadable, nothing changes.</summary>
    /// <exception cref="GameDataException"/>
    void Load(string document);

    /// <summary>
    /// Replaces all tables by those in the given object, which the document has under "gameData".
    /// If anything in it is unreadable, nothing changes.
    /// </summary>
    void Load(JObject gameData);

    void Clear();
}
