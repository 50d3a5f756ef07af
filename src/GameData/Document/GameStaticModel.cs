/*
 * Holds the general tables of static data and fills them from the game-data document. Load parses
 * the text, takes the root object and has each table prepare its new records before any table is
 * replaced. Tables finds the tables by reflection, so those of a derived class are loaded and
 * cleared the same way. Most look-ups go through Get, which announces and logs a missing record.
 */
using Gorvash.Economy;
using Gorvash.Lockstep;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Gorvash.GameData;

/// <summary>
/// The general tables of the game-data document. The class of a game chooses its own record types, and adds tables as public fields.
/// </summary>
public class GameStaticModel<TInGames, TResources, TQuest, TQuestGroup> : IGameStaticModel
    where TInGames : InGameStaticModel
    where TResources : ResourceStaticModel
    where TQuest : QuestStaticModel
    where TQuestGroup : QuestGroupStaticModel
{
    /// <summary>
    /// The text given to each table is its kind, the key under which Load finds its records in the
    /// document. Renaming a field is harmless to loading; changing the text is not.
    /// </summary>
    public readonly RecordTable<string> crcList = new("crcList");
    public readonly RecordTable<InAppStaticModel> inApps = new("inApps");
    public readonly RecordTable<TInGames> inGames = new("inGames");
    public readonly RecordTable<TResources> resources = new("resources");
    public readonly RecordTable<CharacterStaticModel> characters = new("characters");
    public readonly RecordTable<LevelingStaticModel> leveling = new("leveling");
    public readonly RecordTable<ItemStaticModel> items = new("items");
    public readonly RecordTable<BuildingStaticModel> buildings = new("buildings");
    public readonly RecordTable<InventoryStaticModel> inventories = new("inventories");
    public readonly RecordTable<ConfigurationStaticModel> config = new("config");
    public readonly RecordTable<GachaSpinStaticModel> spins = new("spins");
    public readonly RecordTable<BundleModel> bundles = new("bundles");
    public readonly RecordTable<ArenaStaticModel> arenas = new("arenas");
    public readonly RecordTable<TQuestGroup> questGroups = new("questGroups");
    public readonly RecordTable<TQuest> quests = new("quests");
    public readonly RecordTable<ChestStaticModel> chests = new("chests");

    /// <summary>
    /// Raised by the look-ups that go through Get, before the error is logged. Handlers run inside
    /// the look-up, so an exception from one reaches the caller.
    /// </summary>
    public event Action<string>? MissingStatic;

    /// <summary>
    /// GetFields returns public fields only, inherited ones included. A table kept in a private
    /// field or a property would be neither loaded nor cleared. The reflection runs again on each
    /// enumeration.
    /// </summary>
    public IEnumerable<IRecordTable> Tables => GetType().GetFields().Select(table => table.GetValue(this)).OfType<IRecordTable>();

    public IEnumerable<string> Crcs => crcList.Keys;
    public IEnumerable<string> InApps => inApps.Keys;
    public IEnumerable<string> InGames => inGames.Keys;
    public IEnumerable<string> Resources => resources.Keys;
    public IEnumerable<string> Characters => characters.Keys;
    public IEnumerable<string> Levelings => leveling.Keys;
    public IEnumerable<string> Items => items.Keys;
    public IEnumerable<string> Buildings => buildings.Keys;
    public IEnumerable<string> Inventories => inventories.Keys;
    public IEnumerable<string> Configurations => config.Keys;
    public IEnumerable<string> GachaSpins => spins.Keys;
    public IEnumerable<string> Bundles => bundles.Keys;
    public IEnumerable<string> Arenas => arenas.Keys;
    public IEnumerable<string> QuestGroups => questGroups.Keys;
    public IEnumerable<string> Quests => quests.Keys;
    public IEnumerable<string> Chests => chests.Keys;

    /// <summary>
    /// Unlike the other look-ups, a missing entry gives an empty text, though it is still announced
    /// and logged.
    /// </summary>
    public string GetCrc(string? id) => Get(crcList, "Crc", id) ?? "";
    public InAppStaticModel? GetInApp(string? id) => Get(inApps, "InApp", id);
    /// <summary>
    /// Returns the general type; code that needs the game's own record type reads the field
    /// inGames.
    /// </summary>
    public InGameStaticModel? GetInGame(string? id) => Get(inGames, "InGame", id);
    public ResourceStaticModel? GetResource(string? id) => Get(resources, "Resource", id);
    public CharacterStaticModel? GetCharacter(string? id) => Get(characters, "Character", id);
    public ItemStaticModel? GetItem(string? id) => Get(items, "Item", id);
    public BuildingStaticModel? GetBuilding(string? id) => Get(buildings, "Building", id);
    public InventoryStaticModel? GetInventory(string? id) => Get(inventories, "Inventory", id);
    public GachaSpinStaticModel? GetGachaSpin(string? id) => Get(spins, "Spin", id);
    public BundleModel? GetBundleModel(string? id) => Get(bundles, "Bundle", id);
    public ArenaStaticModel? GetArena(string? id) => Get(arenas, "Arena", id);
    public QuestGroupStaticModel? GetQuestGroup(string? id) => Get(questGroups, "QuestGroup", id);
    public QuestStaticModel? GetQuest(string? id) => Get(quests, "Quest", id);
    public ChestStaticModel? GetChest(string? id) => Get(chests, "Chest", id);
    public IReadOnlyDictionary<string, LevelingStaticModel> GetLeveling() => leveling;
    /// <summary>
    /// The configuration is a single record under a fixed id, so the caller passes none.
    /// </summary>
    public ConfigurationStaticModel? GetConfiguration() => Get(config, "Configuration", ConfigurationStaticModel.Id);
    public ResourceStaticModel[] GetResourcesArray() => [.. resources.Values];
    /// <summary>
    /// Takes the first premium resource in table order. Finding none gives null without a log entry
    /// or event.
    /// </summary>
    public string? GetPremiumResourceId() => resources.Values.FirstOrDefault(resource => resource.Premium)?.Id;

    public void Load(string document)
    {
        JObject root;
        try
        {
            root = GameDataJson.Parse(document);
        }
        catch (JsonException error)
        {
            throw new GameDataException($"The game-data document is not a JSON object: {error.Message}", error);
        }

        // A root that is absent or not an object throws here, before any table has changed.
        Load(root[GameDataDocument.RootKey] as JObject
            ?? throw new GameDataException($"The game-data document has no object \"{GameDataDocument.RootKey}\"."));
    }

    public void Load(JObject gameData)
    {
        // Prepare returns the action that puts the new records in place. ToList makes every
        // Prepare run first; without it, preparing and replacing would alternate, and an exception
        // at the third table would leave two new tables beside old ones. A kind that the document
        // lacks is passed as null.
        var replacements = Tables.Select(table => table.Prepare(gameData[table.Kind])).ToList();
        foreach (var replace in replacements) replace();
    }

    public void Clear()
    {
        foreach (var table in Tables) table.Clear();
    }

    T? Get<T>(RecordTable<T> table, string name, string? id) where T : class
    {
        if (table.Find(id) is { } record) return record;

        // For example, GetItem("sword") without such a record gives "Missing static of type Item
        // with id sword".
        var message = $"Missing static of type {name} with id {id}";
        MissingStatic?.Invoke(message);
        Log.Error(message);
        return null;
    }
}
