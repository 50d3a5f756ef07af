using Newtonsoft.Json;

namespace Gorvash.Economy;

/// <summary>One prize as the game data defines it.</summary>
public readonly record struct Prize(string Type, string Id, int Amount)
{
    public const string ResourceType = "resource", HeroType = "hero", SkinType = "skin";

    /// <summary>
    /// The type of a stop on the trophy road that announces a part of the game, with the text "UI_&lt;ID>_TITLE". It gives nothing.
    /// </summary>
    public const string FeatureType = "feature";

    public static Prize Resource(string id, int amount) => new(ResourceType, id, amount);

    public static Prize Hero(string id) => new(HeroType, id, 1);

    public static Prize Skin(string id) => new(SkinType, id, 1);

    /// <summary>Returns the prizes of a record that keeps them in three parallel lists.</summary>
    public static IEnumerable<Prize> Zip(string[]? types, string[]? ids, int[]? amounts) =>
        (ids ?? []).Select((id, row) => new Prize(types.Row(row), id, amounts.Row(row)));
}

/// <summary>One prize of a reward.</summary>
public sealed class GachaPrizesModel
{
    [JsonProperty("type")] public string? TypeName { get; set; }

    /// <summary>The id of the prize, such as that of a resource or a skin.</summary>
    [JsonProperty("json")] public string? Json { get; set; }

    [JsonProperty("value")] public int Value { get; set; }
    [JsonProperty("highlight")] public bool Highlight { get; set; }
    [JsonProperty("items_created")] public string[]? ItemsCreated { get; set; }
    [JsonProperty("characters_created")] public string[]? CharactersCreated { get; set; }
    [JsonProperty("extraValue")] public int ExtraValue { get; set; }
    [JsonProperty("extraGems")] public int ExtraGems { get; set; }

    [JsonIgnore]
    public GachaType Type
    {
        get => Enum.GetValues<GachaType>().FirstOrDefault(type => type.ToString() == TypeName);
        set => TypeName = value.ToString();
    }
}

public enum GachaType { NONE, RESOURCES, ITEMS, CHARACTERS, SKINS }
