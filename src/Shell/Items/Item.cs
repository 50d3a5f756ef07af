namespace Gorvash.Workshop.Shell;

/// An item, or a stack of them, beside its template.
sealed class Item(ItemStaticModel template, ItemDynamicModel data) : IModel
{
    public ItemStaticModel Template => template;
    public ItemDynamicModel Data => data;

    public ItemType Type { get; } = EnumBaseType.Parse<ItemType>(template.type ?? nameof(ItemType.NONE));
    public ItemCategory[] Categories { get; } = EnumBaseType.Parse<ItemCategory>(template.Categories);

    /// What the item does to the stats of whoever wears it.
    public IReadOnlyList<StatModifier> Modifiers { get; private set; } = ReadModifiers(data);

    public string Id { get => data.Id ?? ""; set => data.Id = value; }
    public int Quantity { get => data.Quantity; set => data.Quantity = value; }

    /// Reads as the player counts, from 1, but is written as it is stored, from 0.
    public int Level { get => data.Level + 1; set => data.Level = value; }

    public string TemplateId => template.id;
    public bool IsStackable => template.is_stackable;
    public int StackSize => template.stack_size;
    public string? DescriptionKey => template.definition_key;

    public string[] StatsModified => data.StatsModified ?? [];
    public string[] StatsModifiedValues => data.StatsModifiedValues ?? [];
    public string[] StatsStaticModified => template.StatsModified;
    public string[] StatsStaticModifiedValues => template.StatsModifiedValues;

    public string[] CraftingMaterials => template.CraftingMaterials;
    public int[] CraftingAmount => template.CraftingAmount;
    public string[] CraftingStats => template.CraftingStats;
    public int[] CraftingStatsAmount => template.CraftingStatsAmount;

    public string? GetCraftingCurrency() => template.crafting_currency;

    public int GetCraftingCost() => template.crafting_cost;

    public void LevelUp() => data.Level++;

    /// Reads the modifiers again, after the record has changed.
    public void Refresh() => Modifiers = ReadModifiers(data);

    static StatModifier[] ReadModifiers(ItemDynamicModel data) =>
    [
        .. from entry in (data.StatsModified ?? []).Zip(data.StatsModifiedValues ?? [])
           where !string.IsNullOrEmpty(entry.First)
           let stat = EnumBaseType.Parse<StatType>(entry.First)
           where stat != StatType.NONE
           select StatModifierFactory.Parse(entry.Second, stat, permanent: false, round: false, EStatValueType.Equipped),
    ];
}
