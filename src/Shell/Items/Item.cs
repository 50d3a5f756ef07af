/*
 * Pairs an item's template with the player's changing record, and defines the categories and types
 * that items are sorted by. Id, quantity and level are read from and written to the record
 * directly, so whoever shares the record sees the change. Type, Categories and Modifiers are
 * parsed at construction; of these only Modifiers can be read again, by calling Refresh after the
 * record's stats have changed.
 */
namespace Gorvash.Shell;

/// <summary>What kind of slot an item fits. A slot of the category ALL takes any item.</summary>
sealed class ItemCategory(string name) : EnumBaseType(name)
{
    /// <summary>
    /// nameof ties each value's text to its field name, so renaming a field also changes the text
    /// given to the value.
    /// </summary>
    public static readonly ItemCategory
        NONE = new(nameof(NONE)), WEAPON = new(nameof(WEAPON)), SHIELD = new(nameof(SHIELD)), HEAD = new(nameof(HEAD)),
        CHEST = new(nameof(CHEST)), FEET = new(nameof(FEET)), ONE_HAND = new(nameof(ONE_HAND)), EQUIPPABLE = new(nameof(EQUIPPABLE)),
        CONSUMABLE = new(nameof(CONSUMABLE)), CRAFTING = new(nameof(CRAFTING)), FRAGMENTS = new(nameof(FRAGMENTS)), ALL = new(nameof(ALL));

    public override EnumBaseType GetDefaultValue() => NONE;
}

/// <summary>
/// Not to be mixed up with ItemCategory, though both have CHEST and CRAFTING: this one is parsed
/// from the template's type, the other from its categories.
/// </summary>
sealed class ItemType(string name) : EnumBaseType(name)
{
    public static readonly ItemType
        NONE = new(nameof(NONE)), ITEM = new(nameof(ITEM)), CRAFTING = new(nameof(CRAFTING)), PETFRAGMENT = new(nameof(PETFRAGMENT)),
        SLOTITEM = new(nameof(SLOTITEM)), CHEST = new(nameof(CHEST));

    public override EnumBaseType GetDefaultValue() => NONE;
}

/// <summary>An item, or a stack of them, beside its template.</summary>
sealed class Item(ItemStaticModel template, ItemDynamicModel data) : IModel
{
    public ItemStaticModel Template => template;
    public ItemDynamicModel Data => data;

    public ItemType Type { get; } = EnumBaseType.Parse<ItemType>(template.type ?? nameof(ItemType.NONE));
    public ItemCategory[] Categories { get; } = EnumBaseType.Parse<ItemCategory>(template.Categories);

    /// <summary>What the item does to the stats of whoever wears it.</summary>
    public IReadOnlyList<StatModifier> Modifiers { get; private set; } = ReadModifiers(data);

    public string Id { get => data.Id ?? ""; set => data.Id = value; }
    public int Quantity { get => data.Quantity; set => data.Quantity = value; }

    /// <summary>Reads as the player counts, from 1, but is written as it is stored, from 0.</summary>
    public int Level { get => data.Level + 1; set => data.Level = value; }

    public string TemplateId => template.id;
    public bool IsStackable => template.is_stackable;
    public int StackSize => template.stack_size;
    public string? DescriptionKey => template.definition_key;

    public string[] StatsModified => data.StatsModified ?? [];
    public string[] StatsModifiedValues => data.StatsModifiedValues ?? [];
    public string[] StatsStaticModified => template.StatsModified;
    public string[] StatsStaticModifiedValues => template.StatsModifiedValues;

    /// <summary>
    /// Materials and amounts pair up by position, so the two arrays must keep the same order.
    /// </summary>
    public string[] CraftingMaterials => template.CraftingMaterials;
    public int[] CraftingAmount => template.CraftingAmount;
    public string[] CraftingStats => template.CraftingStats;
    public int[] CraftingStatsAmount => template.CraftingStatsAmount;

    public string? GetCraftingCurrency() => template.crafting_currency;

    public int GetCraftingCost() => template.crafting_cost;

    /// <summary>
    /// Adds one to the stored level. Level++ would not do, since it reads the shown number: a
    /// stored 2 reads as 3 and would be written back as 4.
    /// </summary>
    public void LevelUp() => data.Level++;

    /// <summary>Reads the modifiers again, after the record has changed.</summary>
    public void Refresh() => Modifiers = ReadModifiers(data);

    /// <summary>
    /// Static, because the initializer of Modifiers calls it. Names and values pair up by position,
    /// as far as the shorter array goes, and blank or NONE stats are skipped: three names with two
    /// values give at most two modifiers.
    /// </summary>
    static StatModifier[] ReadModifiers(ItemDynamicModel data) =>
    [
        .. from entry in (data.StatsModified ?? []).Zip(data.StatsModifiedValues ?? [])
           where !string.IsNullOrEmpty(entry.First)
           let stat = EnumBaseType.Parse<StatType>(entry.First)
           where stat != StatType.NONE
           select StatModifierFactory.Parse(entry.Second, stat, permanent: false, round: false, EStatValueType.Equipped),
    ];
}
