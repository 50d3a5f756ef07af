using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using R3;

namespace Gorvash.Economy;

/// <summary>A kind of building. Its lists have one entry per level, 0 being the first built level.</summary>
public sealed class BuildingStaticModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("name")] public string Name { get; set; } = "";
    [JsonProperty("width")] public int Width { get; set; }
    [JsonProperty("height")] public int Height { get; set; }
    [JsonProperty("category")] public string? Category { get; set; }
    [JsonProperty("worker_required")] public string WorkerRequired { get; set; } = ResourceStaticModel.None;
    [JsonProperty("build_resource_1")] public string[] BuildResource1 { get; set; } = [];

    [JsonProperty("build_cost_1", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildCost1 { get; set; } = [];

    [JsonProperty("build_resource_2")] public string[] BuildResource2 { get; set; } = [];

    [JsonProperty("build_cost_2", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildCost2 { get; set; } = [];

    /// <summary>The duration of a build in seconds. 0 builds at once, and a negative value marks a level that cannot be built.</summary>
    [JsonProperty("build_duration", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] BuildDuration { get; set; } = [];

    [JsonProperty("experience_reward", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ExperienceReward { get; set; } = [];

    [JsonProperty("main_building_requeriment", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] MainBuildingRequirement { get; set; } = [];

    /// <summary>How many such buildings a player may have. The index is the main building's level, not this building's.</summary>
    [JsonProperty("max_per_main_building_level", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] MaxPerMainBuildingLevel { get; set; } = [];

    [JsonProperty("resource_produced")] public string[] ResourceProduced { get; set; } = [];

    /// <summary>The number of units produced per hour. 0 makes the building a plain store.</summary>
    [JsonProperty("resource_production", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ResourceProduction { get; set; } = [];

    [JsonProperty("resource_storage", ItemConverterType = typeof(RoundedIntConverter))]
    public int[] ResourceStorage { get; set; } = [];

    [JsonProperty("boost_cost", ItemConverterType = typeof(RoundedIntConverter))] public int[] BoostCost { get; set; } = [];
    [JsonProperty("boost_duration")] public int BoostDuration { get; set; }
    [JsonProperty("boost_factor")] public double BoostFactor { get; set; }

    /// <summary>True if the building has a store of its own. Otherwise its products count towards the room in the warehouse.</summary>
    [JsonProperty("produce_when_full")] public bool ProduceWhenFull { get; set; }
}

/// <summary>One building of a player. Times are seconds of the server's clock.</summary>
public sealed class BuildingDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("templateId")] public string TemplateId { get; set; } = "";

    /// <summary>The building's level. -1 until the first build is finished.</summary>
    [JsonProperty("level")] public int Level { get; set; }

    [JsonProperty("storedResources")] public int StoredResources { get; set; }
    [JsonProperty("lastProductionTime")] public int LastProductionTime { get; set; }
    [JsonProperty("startBuildTime")] public int StartBuildTime { get; set; }
    [JsonProperty("boostStartTime")] public int BoostStartTime { get; set; }
    [JsonProperty("position")] public int Position { get; set; }

    [JsonIgnore] public bool IsBuilding { get; set; }
    [JsonIgnore] public bool IsBoosted { get; set; }

    // The two flags travel as 0 and 1.
    [JsonProperty("bIsBuilding")] int BuildingFlag { get => IsBuilding ? 1 : 0; set => IsBuilding = value != 0; }
    [JsonProperty("bIsBoosted")] int BoostedFlag { get => IsBoosted ? 1 : 0; set => IsBoosted = value != 0; }
}

/// <summary>One item, or one stack of them.</summary>
public sealed class ItemDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }

    /// <summary>The item's level, which counts from 0.</summary>
    [JsonProperty("level")] public int Level { get; set; }

    [JsonProperty("quantity")] public int Quantity { get; set; }
    [JsonProperty("stats_modified")] public string[]? StatsModified { get; set; }
    [JsonProperty("stats_modified_values")] public string[]? StatsModifiedValues { get; set; }
    [JsonProperty("inventory")] public string? Inventory { get; set; }
}

/// <summary>An inventory and which item lies in which of its slots.</summary>
public sealed class InventoryDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("level")] public int Level { get; set; }

    readonly OrderedDictionary<int, Slot> _slots = [];

    [JsonProperty("slots", ObjectCreationHandling = ObjectCreationHandling.Replace, NullValueHandling = NullValueHandling.Ignore)]
    public List<Slot> Slots
    {
        get => [.. _slots.Values];
        set
        {
            _slots.Clear();
            foreach (var slot in value) _slots.Add(slot.Position, slot);
        }
    }

    [JsonIgnore] public int Count => _slots.Count;

    public Slot GetSlotByPosition(int position) => _slots.GetValueOrDefault(position, Slot.NullSlot);

    public Slot GetSlotByItemId(string? itemId) => _slots.Values.FirstOrDefault(slot => slot.ItemId == itemId, Slot.NullSlot);

    public void SetSlot(int position, string itemId) => _slots[position] = new Slot(position, itemId);

    public void RemoveSlot(int position) => _slots.Remove(position);

    public void RemoveSlot(Slot slot) => RemoveSlot(slot.Position);

    public void SetOrRemoveSlot(int position, string? itemId)
    {
        if (string.IsNullOrEmpty(itemId)) RemoveSlot(position);
        else SetSlot(position, itemId);
    }
}

public sealed record Slot
{
    /// <summary>Returned by look-ups that don't find a slot.</summary>
    public static readonly Slot NullSlot = new();

    public Slot() { }

    public Slot(int position, string itemId) => (Position, ItemId) = (position, itemId);

    [JsonProperty("position")] public int Position { get; init; } = -1;
    [JsonProperty("itemId")] public string ItemId { get; init; } = "";
}

/// <summary>A character that the player owns.</summary>
public sealed class CharacterDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("fragments")] public int Fragments { get; set; }
    [JsonProperty("current_health")] public int CurrentHealth { get; set; }
    [JsonProperty("equipped_items")] public string[]? EquippedItems { get; set; }
    [JsonProperty("inventories")] public string[]? Inventories { get; set; }

    [JsonProperty("level")]
    public int Level { get => ObservedLevel.Value; set => ObservedLevel.Value = value; }

    [JsonProperty("xp")]
    public int Xp { get => ObservedXp.Value; set => ObservedXp.Value = value; }

    [JsonIgnore] public ReactiveProperty<int> ObservedLevel { get; } = new();
    [JsonIgnore] public ReactiveProperty<int> ObservedXp { get; } = new();
}

/// <summary>What one player owns, by id.</summary>
public sealed class PlayerDynamicModel
{
    [JsonProperty("ownedCharactersId")] public string[]? OwnedCharactersId { get; set; }
    [JsonProperty("ownedItemsId")] public string[]? OwnedItemsId { get; set; }
    [JsonProperty("ownedBuildingsId")] public string[]? OwnedBuildingsId { get; set; }
}

/// <summary>A chest that the player owns.</summary>
public sealed class ChestDynamicModel
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("templateId")] public string? TemplateId { get; set; }
    [JsonProperty("arena")] public string? Arena { get; set; }
    [JsonProperty("isOpening")] public bool IsOpening { get; set; }

    [JsonProperty("startOpenTime"), JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTime StartOpenTime { get; set; } = DateTime.UnixEpoch;

    [JsonProperty("finishOpenTime"), JsonConverter(typeof(UnixDateTimeConverter))]
    public DateTime FinishOpenTime { get; set; } = DateTime.UnixEpoch;
}

/// <summary>A store pack that is on offer for a while.</summary>
public sealed class SaleDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("in_app")] public string InApp { get; set; } = "";
    [JsonProperty("start_time")] public int StartTime { get; set; }
    [JsonProperty("end_time")] public int EndTime { get; set; }
    [JsonProperty("sale_description")] public string SaleDescription { get; set; } = "";
}

/// <summary>An offer that costs more with each purchase.</summary>
public sealed class IncrementalSaleDynamicModel
{
    [JsonProperty("id")] public string Id { get; set; } = "";
    [JsonProperty("prize")] public string Prize { get; set; } = "";
    [JsonProperty("type")] public string Type { get; set; } = "";
    [JsonProperty("resource")] public string Resource { get; set; } = "";
    [JsonProperty("amount")] public int Amount { get; set; }
    [JsonProperty("limit")] public int Limit { get; set; }
    [JsonProperty("base_price")] public int BasePrice { get; set; }
    [JsonProperty("by_purchase_multiplier")] public int ByPurchaseMultiplier { get; set; }
    [JsonProperty("times_purchased")] public int TimesPurchased { get; set; }
    [JsonProperty("end_time")] public int EndTime { get; set; }

    [JsonIgnore] public int NextPrice => (int)(BasePrice * Math.Pow(ByPurchaseMultiplier, TimesPurchased));
}
