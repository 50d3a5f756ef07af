/*
 * Holds the player's records in tables that server replies are deserialized into. Tables with
 * MergeByIdConverter keep the same instance throughout, while sales, inbox and friends are swapped
 * for new objects. Lookups such as the main character read the tables each time, so they follow
 * both kinds of change. Clear empties the tables, and Forget also drops the rest before another
 * player's records arrive.
 */
using System.Collections;
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>The player's records, by id. Server replies update them, and services change them without waiting for a reply.</summary>
public interface IGameDynamicModel
{
    OrderedDictionary<string, PlayerDynamicModel> Players { get; }

    /// <summary>All characters, including the main character.</summary>
    OrderedDictionary<string, CharacterDynamicModel> Characters { get; }

    OrderedDictionary<string, ItemDynamicModel> Items { get; }
    OrderedDictionary<string, BuildingDynamicModel> Buildings { get; }
    OrderedDictionary<string, InventoryDynamicModel> Inventories { get; }

    /// <summary>Progress records by template id.</summary>
    OrderedDictionary<string, ProgressDynamicModel> Progress { get; }

    OrderedDictionary<string, GorvashQuestDynamicModel> Quests { get; }
    OrderedDictionary<string, QuestGroupDynamicModel> QuestGroups { get; }
    OrderedDictionary<string, StatisticsDynamicModel> Statistics { get; }
    OrderedDictionary<string, ChestDynamicModel> PlayerChests { get; }
    OrderedDictionary<string, ChestDynamicModel> FreeChests { get; }

    // A reply replaces each of these five as a whole, so read them from here each time and don't keep a reference.
    OrderedDictionary<string, SaleDynamicModel> Sales { get; }
    OrderedDictionary<string, IncrementalSaleDynamicModel> IncrementalSales { get; }
    InBoxModel? Inbox { get; }
    GameGorvashFriendsModel? Friends { get; }
    SuggestedFriendsModel? SuggestedFriends { get; }

    /// <summary>
    /// Null when no character is stored under the main player's id.
    /// </summary>
    CharacterDynamicModel? GetMainCharacter();

    InventoryDynamicModel? GetInventoryByTemplateId(string templateId);

    /// <summary>Returns -1 if there is no record.</summary>
    int GetProgressLevel(string templateId);

    /// <summary>Empties the tables; inbox and friends stay.</summary>
    void Clear();

    /// <summary>Resets everything to its state at the first start, because the next records belong to another player.</summary>
    void Forget();
}

/// <summary>
/// Only members marked with JsonProperty take part. A null in a reply is skipped, so it can't wipe
/// what is here; a property that must accept null has to say so itself, as SeasonPass does in the
/// derived model.
/// </summary>
[JsonObject(MemberSerialization.OptIn, ItemNullValueHandling = NullValueHandling.Ignore)]
public class GameDynamicModel : IGameDynamicModel
{
    /// <summary>
    /// The key of the main character until a reply names another id.
    /// </summary>
    public const string MainPlayer = "MAIN_PLAYER";

    [JsonProperty("main_player_id")] public string MainPlayerId { get; set; } = MainPlayer;

    /// <summary>
    /// Without a setter, the table itself can't be exchanged, so references to it stay valid across
    /// replies.
    /// </summary>
    [JsonProperty("players"), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, PlayerDynamicModel> Players { get; } = [];

    /// <summary>
    /// Starts with a blank main character, so GetMainCharacter has something to return before the
    /// first reply. Its Id is null, and TaskInitWarehouses leaves out such records.
    /// </summary>
    [JsonProperty(Wire.ShellTables.Characters), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, CharacterDynamicModel> Characters { get; } = new() { [MainPlayer] = new() };

    [JsonProperty(Wire.ShellTables.Items), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ItemDynamicModel> Items { get; } = [];

    [JsonProperty(Wire.ShellTables.Buildings), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, BuildingDynamicModel> Buildings { get; } = [];

    [JsonProperty(Wire.ShellTables.Inventories), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, InventoryDynamicModel> Inventories { get; } = [];

    [JsonProperty(Wire.Tables.Progress), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ProgressDynamicModel> Progress { get; } = [];

    [JsonProperty(Wire.Tables.Quests), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, GorvashQuestDynamicModel> Quests { get; } = [];

    [JsonProperty(Wire.Tables.QuestGroups), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, QuestGroupDynamicModel> QuestGroups { get; } = [];

    [JsonProperty(Wire.Tables.Statistics), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, StatisticsDynamicModel> Statistics { get; } = [];

    [JsonProperty(Wire.ShellTables.PlayerChests), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ChestDynamicModel> PlayerChests { get; } = [];

    [JsonProperty(Wire.ShellTables.FreeChests), JsonConverter(typeof(MergeByIdConverter))]
    public OrderedDictionary<string, ChestDynamicModel> FreeChests { get; } = [];

    /// <summary>
    /// Replace makes Json.NET build a new table, so a sale missing from the reply disappears. A
    /// reply without this table leaves the old one in place.
    /// </summary>
    [JsonProperty(Wire.ShellTables.Sales, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, SaleDynamicModel> Sales { get; set; } = [];

    /// <summary>
    /// Replaced in the same way; when the table is absent, CallIncrementalSalesBase clears it if
    /// the server reports that none are left.
    /// </summary>
    [JsonProperty(Wire.ShellTables.IncrementalSales, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public OrderedDictionary<string, IncrementalSaleDynamicModel> IncrementalSales { get; set; } = [];

    [JsonProperty(Wire.Tables.InBox, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public InBoxModel? Inbox { get; set; }

    [JsonProperty(Wire.Tables.Friends, ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public GameGorvashFriendsModel? Friends { get; set; }

    [JsonProperty("suggested_friends", ObjectCreationHandling = ObjectCreationHandling.Replace)]
    public SuggestedFriendsModel? SuggestedFriends { get; set; }

    /// <summary>
    /// Json.NET reads this property to find the record and fills it in place, so "main_player"
    /// lands in the table under the id in force at that moment. With the default id, that is the
    /// blank record. If no record has that id, there is nothing to fill and the data is skipped.
    /// </summary>
    [JsonProperty("main_player")] CharacterDynamicModel? MainCharacter => Characters.GetValueOrDefault(MainPlayerId);

    public CharacterDynamicModel? GetMainCharacter() => MainCharacter;

    /// <summary>
    /// Searches in table order and returns the first match, or null if there is none.
    /// </summary>
    public InventoryDynamicModel? GetInventoryByTemplateId(string templateId) =>
        Inventories.Values.FirstOrDefault(inventory => inventory.TemplateId == templateId);

    /// <summary>
    /// A stored level 0 gives 0, so a chapter with a record can be told from one without.
    /// </summary>
    public int GetProgressLevel(string templateId) => Progress.GetValueOrDefault(templateId)?.CurrentLevel ?? -1;

    /// <summary>
    /// Removes the blank main character too, so GetMainCharacter returns null until a record is
    /// added again.
    /// </summary>
    public void Clear()
    {
        // The non-generic interface lets tables of different record types share one loop. A new
        // table has to be added to this list, or it keeps its old records.
        IDictionary[] tables =
        [
            Players, Characters, Items, Buildings, Inventories, Progress, Quests, QuestGroups, Statistics,
            PlayerChests, FreeChests, Sales, IncrementalSales,
        ];
        foreach (var table in tables) table.Clear();
    }

    /// <summary>
    /// A derived model overrides this to reset its own tables, and must call the base method as
    /// well.
    /// </summary>
    public virtual void Forget()
    {
        Clear();
        // Has to follow Clear, which would otherwise remove it again.
        Characters[MainPlayer] = new();
        // Clear doesn't touch these three, so they are dropped here.
        Inbox = null;
        Friends = null;
        SuggestedFriends = null;
    }
}
