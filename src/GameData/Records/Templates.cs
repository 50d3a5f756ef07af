using Newtonsoft.Json;

namespace Gorvash.GameData;

/// <summary>A character template of the general game model. Its accessors hand out copies.</summary>
public sealed class CharacterStaticModel
{
    public string id = "";
    public string? name;
    public string? view;
    public int rarity;
    public int max_level;
    public string[]? evolution_items;
    public int[]? evolution_quantity;
    public string[]? evolution_resources;
    public int[]? evolution_amounts;
    public string? evolution_target;
    public int[]? experience_required;
    public string? exp_curve;
    public int[]? hp;
    public string? hp_curve;

    [JsonIgnore] public int[] HP => [.. hp ?? []];
    [JsonIgnore] public string[] EvolutionItems => [.. evolution_items ?? []];
    [JsonIgnore] public int[] EvolutionQuantity => [.. evolution_quantity ?? []];
    [JsonIgnore] public int[] EvolutionAmount => [.. evolution_amounts ?? []];
    [JsonIgnore] public int[] ExperienceRequired => [.. experience_required ?? []];
    [JsonIgnore] public string?[] EvolutionResources => evolution_resources is null ? new string?[10] : [.. evolution_resources];
}

/// <summary>An item template. Its accessors hand out copies.</summary>
public sealed class ItemStaticModel
{
    public string id = "";
    public string? type;
    public bool is_stackable;
    public int stack_size;
    public string[]? categories;
    public string? definition_key;
    public string[]? stats_modified;
    public string[]? stats_modified_values;
    public string[]? crafting_materials;
    public int[]? crafting_amount;
    public string[]? crafting_stats;
    public int[]? crafting_stats_amount;
    public string? crafting_currency;
    public int crafting_cost;
    public string[]? find_in_levels;
    public int[]? sell_price;

    [JsonIgnore] public string[] Categories => [.. categories ?? []];
    [JsonIgnore] public string[] StatsModified => [.. stats_modified ?? []];
    [JsonIgnore] public string[] StatsModifiedValues => [.. stats_modified_values ?? []];
    [JsonIgnore] public string[] CraftingMaterials => [.. crafting_materials ?? []];
    [JsonIgnore] public int[] CraftingAmount => [.. crafting_amount ?? []];
    [JsonIgnore] public string[] CraftingStats => [.. crafting_stats ?? []];
    [JsonIgnore] public int[] CraftingStatsAmount => [.. crafting_stats_amount ?? []];
    [JsonIgnore] public string[] FindInLevels => [.. find_in_levels ?? []];
    [JsonIgnore] public int SellPrice => sell_price?.FirstOrDefault() ?? 0;

    [JsonIgnore]
    public bool HasRecipe => crafting_materials is [var first, ..] && !first.Contains("none", StringComparison.OrdinalIgnoreCase);
}

/// <summary>An inventory template: its size and upgrade price per level, and the item category that each slot takes.</summary>
public sealed class InventoryStaticModel
{
    public string id = "";
    public bool affect_owner;
    public int[]? size;
    public string? upgrade_resource;
    public int[]? upgrade_cost;
    public string[]? slot_groups;
}

/// <summary>A chest template; it takes `time_to_open` seconds to open.</summary>
public sealed class ChestStaticModel
{
    public string id = "";
    public string? gacha;
    public int time_to_open;
    public string? icon;
    public string? name;
}

/// <summary>A spin for prizes: when it is on offer and what it costs.</summary>
public sealed class GachaSpinStaticModel
{
    public string id = "";
    public bool active;
    public bool show_timer;
    public bool store_highlighted;
    public string? store_location;
    public DateTime start_date;
    public DateTime end_date;
    public int free_every_minutes;
    public string? gacha;
    public string? resource;
    public int amount;
}

/// <summary>A band of ratings, from `min_elo` up to but without `max_elo`, and the prize for a win in it.</summary>
public sealed class ArenaStaticModel
{
    public string id = "";
    public int min_elo;
    public int max_elo;
    public string? gacha_on_win;
}
