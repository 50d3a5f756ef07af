using Newtonsoft.Json;

namespace Gorvash.Shell;

/// <summary>A character with its health and what it wears. The health is calculated once, for the level at the object's creation.</summary>
sealed class Character : IModel
{
    readonly IReadOnlyDictionary<string, Inventory> _inventories;
    readonly StatsCollection _stats;

    // Each item with the modifiers that were added for it. A refreshed item has new ones, so it can't tell us which to remove.
    readonly List<(Item Item, IReadOnlyList<StatModifier> Modifiers)> _worn = [];

    /// <summary>`leveling` has the curves by id, and `inventories` has the inventories by their template's id.</summary>
    public Character(
        CharacterStaticModel template,
        CharacterDynamicModel data,
        IReadOnlyDictionary<string, LevelingStaticModel> leveling,
        IReadOnlyDictionary<string, Inventory> inventories)
    {
        Template = template;
        Data = data;
        _inventories = inventories;
        MAX_HP = new Stat(StatType.MAX_HP, AlongCurve(template.hp, leveling.GetValueOrDefault(template.hp_curve ?? "")?.curve));
        HP = new Stat(StatType.HP, MAX_HP.GetCurrentValue());
        _stats = new StatsCollection(MAX_HP, HP);
        EquipAllItems();
    }

    public CharacterStaticModel Template { get; }
    public CharacterDynamicModel Data { get; }
    public Stat MAX_HP { get; }
    public Stat HP { get; }

    /// <summary>Set by the warehouse.</summary>
    public Character? EvolutionTarget { get; internal set; }

    public string Id => Data.Id ?? "";
    public string TemplateId => Template.id;
    public string? Name => Template.name;
    public int Rarity => Template.rarity;
    public int MaxLevel => Template.max_level;
    public string[] InventoriesIDs => Data.Inventories ?? [];

    public int Level { get => Data.Level; set => Data.Level = value; }
    public int ExperiencePoints { get => Data.Xp; set => Data.Xp = value; }
    public int Fragments { get => Data.Fragments; set => Data.Fragments = value; }
    public int HealthPoints { get => Data.CurrentHealth; set => Data.CurrentHealth = value; }

    public IStat GetStat(StatType type) => _stats.GetStat(type);

    public float GetStatValue(StatType type) => GetStat(type).GetCurrentValue();

    public Inventory? GetInventoryByTemplate(string templateId) => _inventories.GetValueOrDefault(templateId);

    /// <summary>Takes everything off, and puts on what lies in the inventories that count as worn.</summary>
    public void EquipAllItems()
    {
        UnEquipItems(_worn.ConvertAll(entry => entry.Item));
        EquipItems(_inventories.Values.Where(inventory => inventory.IsOwnerAffected).SelectMany(inventory => inventory.GetItems()));
    }

    public void EquipItems(IEnumerable<Item?> items)
    {
        foreach (var item in items) EquipItem(item);
    }

    public void UnEquipItems(IEnumerable<Item> items)
    {
        foreach (var item in items) UnEquipitem(item);
    }

    public void EquipItem(Item? item)
    {
        if (item is null)
        {
            Log.Warn("#Item# trying to add null item");
            return;
        }

        _stats.AddModifierList(item.Modifiers);
        _worn.Add((item, item.Modifiers));
    }

    public void UnEquipitem(Item item)
    {
        var index = _worn.FindIndex(entry => entry.Item == item);
        if (index < 0)
        {
            Log.Error("#Item# trying to delete unequiped item");
            return;
        }

        _stats.RemoveModifierList(_worn[index].Modifiers);
        _worn.RemoveAt(index);
    }

    public override string ToString() => $"{Id}[{TemplateId}]";

    /// <summary>Returns a value between the limits, as far as the curve has come at this level. Without a curve, the lower limit.</summary>
    float AlongCurve(int[]? limits, float[]? curve)
    {
        var factor = curve is [_, ..] ? curve[curve.Clamp(MaxLevel == 0 ? 0 : Level * curve.Length / MaxLevel)] : 0;
        return MathF.Ceiling((limits.Row(1) - limits.Row(0)) * factor + limits.Row(0));
    }
}

/// <summary>Gives a character those of its inventories that are in the warehouse by now.</summary>
sealed class CharacterFactory(IGameStaticModel staticModel, IWarehouse<Inventory> inventories)
{
    public Character Create(CharacterStaticModel template, CharacterDynamicModel data)
    {
        var own = new OrderedDictionary<string, Inventory>();
        foreach (var id in data.Inventories ?? [])
            if (inventories.Find(id) is { } inventory) own[inventory.TemplateId] = inventory;

        return new Character(template, data, staticModel.GetLeveling(), own);
    }
}

sealed class CharacterWarehouse : DataWarehouse<Character>
{
    public override bool ResolveReferences(Character character) => string.IsNullOrEmpty(character.Template.evolution_target)
        || (character.EvolutionTarget = Find(character.Template.evolution_target)) is not null;
}

sealed class CallCharacterEvolve(CallContext context) : CallSessionBinded(context, Wire.EvolveCharacter.Path)
{
    public int Time { set => AddParameter(Wire.Time, $"{value}"); }

    public string Id { set => AddParameter(Wire.EvolveCharacter.Id, value); }

    [JsonProperty(Wire.EvolveCharacter.Id)] public string? EvolvedId { get; set; }

    [JsonProperty("message")] public string Message { get; set; } = "";
}
